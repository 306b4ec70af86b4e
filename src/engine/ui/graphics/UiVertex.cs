using System.Numerics;

namespace Engine.Ui;

/// <summary>
/// One corner of interface geometry, in the space of the merged mesh. The interface program reads the kind of
/// a vertex from Uv0.z, so pictures, texts and boxes share a draw call:
/// 0 picture: Color × _MainTex at Uv0.xy. Tangent is the part of the texture that the whole picture takes: corner, size.
/// 1 glyph: Color with the coverage read from the alpha of _FontTex at Uv0.xy, a distance: 0.5 on the outline, 1/16 more
///   for every texel inwards. Uv1.x = texels by which the glyph is thicker, Uv1.y = texels over which its edge fades more
///   than over one screen pixel (shadows).
/// 2 box: Color with the coverage of a rounded box, without a texture: Uv0.xy = place seen from the box's centre,
///   Uv0.w = radius of the corners, Uv1 = half width, half height, width of the line (0: filled), distance over which the
///   edge fades more than over one screen pixel (shadows).
/// Other channels are free for materials of their own. The texture comes in the item's values.
/// </summary>
public struct UiVertex
{
    public Vector3 Position;
    public Vector3 Normal;
    public Vector4 Tangent;
    public Color32 Color;
    public Vector4 Uv0;
    public Vector4 Uv1;
    public Vector4 Uv2;
    public Vector4 Uv3;
}
