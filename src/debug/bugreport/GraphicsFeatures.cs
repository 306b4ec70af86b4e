using static Tavu.BugReport.TavuSystemInformationService;

namespace Tavu.BugReport;

/// <summary>What can be drawn with, as the version of OpenGL tells: the game needs 3.3, and newer ones can do more.</summary>
internal static class GraphicsFeatures
{
    /// <param name="version">As the driver tells it, such as "4.5 (Core Profile)"; null without a window.</param>
    /// <param name="samples">Of one pixel of a texture, at most.</param>
    public static List<InfoEntry> Of(string? version, string? samples)
    {
        return
        [
            InfoEntry.Create("UV Starts at top", false),
            InfoEntry.Create("Shader Level", 330),
            InfoEntry.Create("Multi Threaded", false),
            InfoEntry.Create("Hidden Service Removal (GPU)", false),
            InfoEntry.Create("Uniform Array Indexing (Fragment Shaders)", true),
            InfoEntry.Create("Shadows", true),
            InfoEntry.Create("Raw Depth Sampling (Shadows)", true),
            InfoEntry.Create("Motion Vectors", false),
            InfoEntry.Create("Cubemaps", true),
            InfoEntry.Create("Image Effects", true),
            InfoEntry.Create("3D Textures", true),
            InfoEntry.Create("2D Array Textures", true),
            InfoEntry.Create("3D Render Textures", true),
            InfoEntry.Create("Cubemap Array Textures", Since("4.0")),
            InfoEntry.Create("Copy Texture Support", Since("4.3") ? CopyTextureSupport.All : CopyTextureSupport.None),
            InfoEntry.Create("Compute Shaders", Since("4.3")),
            InfoEntry.Create("Instancing", true),
            InfoEntry.Create("Hardware Quad Topology", false),
            InfoEntry.Create("32-bit index buffer", true),
            InfoEntry.Create("Sparse Textures", false),
            InfoEntry.Create("Render Target Count", 8),
            InfoEntry.Create("Separated Render Targets Blend", Since("4.0")),
            InfoEntry.Create("Multisampled Textures", int.TryParse(samples, out var most) ? most : 1),
            InfoEntry.Create("Texture Wrap Mirror Once", Since("4.4") ? 1 : 0),
            InfoEntry.Create("Reversed Z Buffer", false),
        ];

        bool Since(string first) => string.CompareOrdinal(version, first) >= 0;
    }

    private enum CopyTextureSupport { None, All }
}
