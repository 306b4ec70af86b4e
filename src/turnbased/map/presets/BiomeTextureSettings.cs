using Engine.Rendering;

namespace Tavu.TurnBasedGame.Map;

/// <summary>One picture with the colours of all biomes, in parts of the same size.</summary>
public sealed class BiomeTextureSettings : DataAsset
{
    [Authored] public Texture? AtlasTexture;
    /// <summary>In pixels of the picture.</summary>
    [Authored] public Size BiomeSubTextureSize;
    [Authored] public List<BiomeTextureOffset> BiomeOffsets = [];

    public void ApplySettingsToTilePresets()
    {
        var scale = new Vector2((float)BiomeSubTextureSize.Width / AtlasTexture!.Width, (float)BiomeSubTextureSize.Height / AtlasTexture.Height);
        foreach (var (biome, offset) in BiomeOffsets)
            biome!.SetTextureParams(scale * offset, scale, offset.x);
    }
}

/// <summary>Where the colours of a biome lie, counted in parts.</summary>
public record struct BiomeTextureOffset
{
    [Authored] public BiomeTilePreset? BiomePreset;
    [Authored] public Position2D Offset;

    public readonly void Deconstruct(out BiomeTilePreset? biomePreset, out Position2D offset) => (biomePreset, offset) = (BiomePreset, Offset);
}
