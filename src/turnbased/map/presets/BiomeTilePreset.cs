using Tavu.Render.MeshModification;

namespace Tavu.TurnBasedGame.Map;

/// <summary>A region's climate. It colours the land by showing another part of a picture on the same models.</summary>
public sealed class BiomeTilePreset : AMapObjectPreset
{
    /// <summary>Without it the models keep their colours.</summary>
    [Authored] public bool UVModificationEnabled;
    [Authored] private Vector2 _textureOffset;
    [Authored] private Vector2 _textureScale;
    /// <summary>The number of its part of the picture.</summary>
    [Authored] private int _offsetIndex;

    private MeshUVModification? _meshUVModification;

    public Vector2 TextureOffset => _textureOffset;
    public Vector2 TextureScale => _textureScale;
    public int OffsetIndex => _offsetIndex;

    public void SetTextureParams(Vector2 textureOffset, Vector2 textureScale, int offsetIndex)
    {
        (_textureOffset, _textureScale, _offsetIndex) = (textureOffset, textureScale, offsetIndex);
        GetMeshUVModification(forceReset: true);
    }

    public MeshUVModification GetMeshUVModification(bool forceReset = false)
    {
        if (_meshUVModification == null || forceReset)
            _meshUVModification = new(_textureScale, _textureOffset, _offsetIndex);
        return _meshUVModification;
    }
}
