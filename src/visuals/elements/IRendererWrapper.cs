using Engine.Rendering;

namespace Wendamar.Framework.Visuals;

/// <summary>What effects do with the elements that they are laid on, whatever draws these.</summary>
public interface IRendererWrapper
{
    /// <summary>Whether there is anything to draw on.</summary>
    bool IsRendererSupport();

    Color GetColor();
    void SetColor(Color color);

    /// <summary>Null is the element's usual look.</summary>
    Material? GetMaterial();
    void SetMaterial(Material? material);

    /// <summary>Takes back what the effect has changed.</summary>
    void SetMaterialDefault();
}
