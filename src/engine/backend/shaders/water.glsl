in vec3 wash;

uniform vec4 _Foam;

// Thin crests of light that drift, bend and break up.
float Glitter(vec2 at)
{
    vec2 bend = sin(at.xy * vec2(0.8, 1.1) + vec2(Time * 0.4, -Time * 0.3));
    float crest = 1.0 - abs(sin(at.y * 1.05 + bend.x * 0.9 + Time * 0.25));
    float parts = sin(at.x * 0.9 + bend.y * 1.7 - Time * 0.2) * sin(at.y * 0.55 + at.x * 0.35 + Time * 0.15);
    return smoothstep(0.9, 0.97, crest) * smoothstep(0.25, 0.6, parts);
}

// The foam's edge runs up and down the shore; a thin line follows it and fades.
float Foam(vec2 at, float shore)
{
    float swell = sin(Time * 1.1 + at.x * 0.9 + at.y * 0.7) * 0.5 + sin(Time * 0.7 - at.x * 1.7 + at.y * 1.3) * 0.5;
    float soft = fwidth(shore) + 0.002;
    float edge = 0.885 - swell * 0.022;
    float line = 0.79 + fract(Time * 0.12) * 0.085;
    float follower = smoothstep(line - soft, line, shore) - smoothstep(line + 0.018, line + 0.018 + soft, shore);
    return max(smoothstep(edge - soft, edge + soft, shore), follower * 0.55 * sin(fract(Time * 0.12) * 3.14159));
}

vec3 Washed(vec3 color, vec3 light)
{
    vec3 foam = _Foam.rgb * min(light * 1.05, vec3(1.05));
    color = mix(color, foam, Glitter(wash.xy) * 0.32 + wash.z * wash.z * 0.18);
    return mix(color, foam, Foam(wash.xy, wash.z));
}
