uniform float Time;

// Soft billows that roll slowly over each other: 0 in the hollows, 1 on the crests.
float Billows(vec2 at)
{
    at = at * 0.09 + vec2(Time * 0.02, 0.0);
    float sum = 0.0, share = 0.5;
    for (int i = 0; i < 4; i++)
    {
        at += sin(at.yx * 1.6 + vec2(Time * 0.04, 1.7 - Time * 0.03)) * 0.55;
        sum += sin(at.x) * sin(at.y) * share;
        at = mat2(0.8, -0.6, 0.6, 0.8) * at * 1.9;
        share *= 0.55;
    }
    return clamp(sum + 0.5, 0.0, 1.0);
}

vec3 Clouded(vec3 color, vec2 at) { return color * mix(vec3(0.84, 0.905, 0.985), vec3(1.0), Billows(at)); }
