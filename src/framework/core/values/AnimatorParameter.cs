using Engine.Rendering;

namespace Tavu.DataStructures;

/// <summary>The authored name of a parameter of an animator, as the number by which animators know it.</summary>
public sealed class AnimatorParameter : IAuthoredCallbacks
{
    [Authored] private string ParameterName = "ParameterName";

    public int AnimatorHash { get; private set; }

    public static implicit operator int(AnimatorParameter parameter) => parameter.AnimatorHash;

    public void BeforeSave() { }
    public void AfterLoad() => AnimatorHash = NameId.Of(ParameterName);
}
