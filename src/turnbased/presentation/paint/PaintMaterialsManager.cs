using Engine.Rendering;

namespace Tavu.Render;

/// <summary>Lends each image that is being painted a material of its own, and gives all finished ones the same.</summary>
public sealed class PaintMaterialsManager : AServiceManager<PaintMaterialsManager>
{
    private readonly Queue<Material> _pooledInstances = new();

    [Authored] public Material PaintMaterial = null!;
    [Authored] public Material UIColorizedMaterial = null!;

    public Material GetUIColorizedMaterial() => UIColorizedMaterial;

    /// <summary>May still hold the values of its last image.</summary>
    public Material GetPaintMaterialInstance() => _pooledInstances.TryDequeue(out var spare) ? spare : new Material(PaintMaterial);

    public void ReturnPaintMaterialInstance(Material material) => _pooledInstances.Enqueue(material);
}
