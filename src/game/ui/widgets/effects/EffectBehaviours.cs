/*
 * Ties the generic AComponentViewBehaviour to one effect type per class; the classes add no
 * members, so what they do is decided in that base.
 */
using Wendamar.Framework.Animation.TransformAnimator;
using Wendamar.Framework.Visuals.DynamicMaterial;
using Wendamar.Framework.Visuals.DynamicMaterial.Animator;
using Wendamar.Framework.Visuals.DynamicMaterial.Animator.Shiny;

// Each lets the effect beside it run only while its view is shown.
namespace UI
{
    public sealed class DynamicMaterialBehaviour : AComponentViewBehaviour<DynamicMaterial>;

    public sealed class ShinyAnimatorBehaviour : AComponentViewBehaviour<ShinyAnimator>;

    public sealed class TransformAnimatorUltimateBehaviour : AComponentViewBehaviour<TransformAnimatorUltimate>;
}

namespace Utils
{
    public sealed class DynamicMaterialAnimatorBehaviour : AComponentViewBehaviour<DynamicMaterialAnimator>;
}

namespace View.Window
{
    /// <summary>
    /// Has the same base as DynamicMaterialBehaviour in UI but is a type of its own: a lookup for
    /// one does not find the other.
    /// </summary>
    public sealed class ViewDynamicMaterialBehaviour : AComponentViewBehaviour<DynamicMaterial>;

    public sealed class ViewShinyAnimatorBehaviour : AComponentViewBehaviour<ShinyAnimator>;
}
