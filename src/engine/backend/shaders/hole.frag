// A dark sheet with a soft round hole, stretched along both axes; it closes in from the edge of the screen while the focus grows.
uniform vec4 _Color;
uniform float _CenterX;
uniform float _CenterY;
uniform float _ElongationX;
uniform float _ElongationY;
uniform float _Radius;
uniform float _Thickness;
uniform float _Focus;
uniform vec4 Viewport;

void main()
{
    ClipPixel();
    vec2 place = gl_FragCoord.xy - Viewport.xy - Viewport.zw * 0.5 - vec2(_CenterX, _CenterY);
    float radius = _Radius + (1.0 - _Focus) * Viewport.w * 0.5;
    float outside = length(max(abs(place) - vec2(_ElongationX, _ElongationY), 0.0)) - radius;
    result = vec4(_Color.rgb, _Color.a * _Focus * smoothstep(0.0, max(_Thickness, 1.0), outside));
}
