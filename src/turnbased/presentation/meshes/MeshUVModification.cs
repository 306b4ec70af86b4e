namespace Tavu.Render.MeshModification;

/// <summary>Shows another part of a picture on the same model.</summary>
/// <param name="OffsetIndex">Which of the parts in a row it is.</param>
public sealed record MeshUVModification(Vector2 UVScale, Vector2 UVOffset, int OffsetIndex);
