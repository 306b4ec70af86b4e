using Engine.Rendering;

namespace Tavu.Render.MeshModification;

/// <summary>Shows another part of a picture on the same model.</summary>
/// <param name="offsetIndex">Which of the parts in a row it is.</param>
public sealed class MeshUVModification(Vector2 uvScale, Vector2 uvOffset, int offsetIndex) : AMeshModification
{
    public Vector2 UVScale => uvScale;
    public Vector2 UVOffset => uvOffset;
    public int OffsetIndex => offsetIndex;

    protected override Vector2 Change(Vector2 uv, bool merging) => uvOffset + uvScale * uv;
}

/// <summary>Leaves it to the shader to move the part to its place.</summary>
/// <param name="offsetIndex">Which of the parts in a row it is.</param>
public sealed class MeshUVScaleModification(Vector2 uvScale, Vector2 uvOffset, int offsetIndex) : AMeshModification
{
    public int OffsetIndex => offsetIndex;

    protected override Vector2? ThirdChannel => uvOffset;
    protected override Vector2 Change(Vector2 uv, bool merging) => uvScale * uv;
}

/// <summary>Also tells the shader where the object stands.</summary>
public sealed class MeshUV1AndUV2Modification(Vector2 uvScale, Vector2 uvOffset) : AMeshModification
{
    /// <summary>Merged models are always moved.</summary>
    public bool ApplyOffset { get; set; } = true;

    protected override Vector2? SecondChannel(Vector2 origin) => origin;
    protected override Vector2 Change(Vector2 uv, bool merging) => merging || ApplyOffset ? uvOffset + uvScale * uv : uvScale * uv;
}

/// <summary>Only tells the shader where the object stands. Single models need no such thing.</summary>
public sealed class MeshUV2Modification : AMeshModification
{
    public override void Apply(Mesh srcMesh, Mesh destMesh, Matrix4x4? meshLocalToWorld) => throw new NotImplementedException();
    public override void Reset(MeshFilter meshFilter) => throw new NotImplementedException();

    protected override Vector2? SecondChannel(Vector2 origin) => origin;
    protected override Vector2 Change(Vector2 uv, bool merging) => uv;
}

/// <summary>Tells the shader where the object stands, where its part of the picture begins, and one number more.</summary>
public sealed class MeshUV123Modification(Vector2 uvScale, Vector2 uvOffset, float yOffset) : AMeshModification
{
    protected override Vector2? ThirdChannel => uvOffset with { Y = yOffset };

    public MeshUV123Modification CopyWithYOffset(float newYOffset) => new(uvScale, uvOffset, newYOffset);

    protected override Vector2? SecondChannel(Vector2 origin) => origin;
    protected override Vector2 Change(Vector2 uv, bool merging) => uvScale * uv;
}
