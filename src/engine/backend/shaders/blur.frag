// Pass 0 only scales: four reads cover sixteen pixels. Passes 1 to 6 blur along rows and columns with 5, 9 and 13 pixels;
// each read between two pixels takes both.
uniform sampler2D _MainTex;
uniform float _Radius;

in vec2 place;

vec3 Read(vec2 at)
{
    vec3 color = texture(_MainTex, at).rgb;
#if GAMMA_CORRECTION
    color *= color;
#endif
    return color;
}

void main()
{
    vec2 pixel = 1.0 / vec2(textureSize(_MainTex, 0));
    vec3 sum;
#if PASS == 0
    sum = 0.25 * (Read(place + pixel * vec2(-1.0, -1.0)) + Read(place + pixel * vec2(1.0, -1.0)) + Read(place + pixel * vec2(-1.0, 1.0)) + Read(place + pixel * vec2(1.0, 1.0)));
#else
    vec2 step = pixel * _Radius * (PASS % 2 == 1 ? vec2(1.0, 0.0) : vec2(0.0, 1.0));
#if PASS <= 2
    sum = 0.375 * Read(place)
        + 0.3125 * (Read(place + step * 1.2) + Read(place - step * 1.2));
#elif PASS <= 4
    sum = 0.2270270 * Read(place)
        + 0.3162162 * (Read(place + step * 1.3846154) + Read(place - step * 1.3846154))
        + 0.0702703 * (Read(place + step * 3.2307692) + Read(place - step * 3.2307692));
#else
    sum = 0.1964826 * Read(place)
        + 0.2969069 * (Read(place + step * 1.4117647) + Read(place - step * 1.4117647))
        + 0.0944704 * (Read(place + step * 3.2941176) + Read(place - step * 3.2941176))
        + 0.0103814 * (Read(place + step * 5.1764706) + Read(place - step * 5.1764706));
#endif
#endif
#if GAMMA_CORRECTION
    sum = sqrt(sum);
#endif
    result = vec4(sum, 1.0);
}
