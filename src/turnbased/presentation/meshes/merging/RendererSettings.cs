using Engine.Rendering;

namespace Tavu.Render.MeshMerge;

/// <summary>How merged meshes are drawn.</summary>
public record struct RendererSettings
{
    [Authored] public bool CastShadows;
    [Authored] public bool ReceiveShadows;
    /// <summary>Drawn in place of the material by which they were merged.</summary>
    [Authored] public Material? NewMaterial;
}

/// <summary>How those of one material are drawn.</summary>
public record struct MaterialRendererSettings
{
    [Authored] public Material? TargetMaterial;
    [Authored] public RendererSettings Settings;
}
