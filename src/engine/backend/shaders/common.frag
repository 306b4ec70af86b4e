out vec4 result;

#if HAS_CLIP
in vec2 clipPlace;
uniform vec4 ClipArea;

void ClipPixel()
{
    if (any(lessThan(clipPlace, ClipArea.xy)) || any(greaterThan(clipPlace, ClipArea.zw))) discard;
}
#else
void ClipPixel() { }
#endif
