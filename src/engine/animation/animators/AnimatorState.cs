using System.Collections.Generic;
using Engine.Rendering;

namespace Engine.Animation;

/// <summary>A state of an animator, which plays a clip, or a machine, which has states of its own.</summary>
public sealed class AnimatorState : IReadsContent
{
    [Authored] public string Name { get; private set; } = "";
    /// <summary>Without one the state lasts a second in which nothing moves.</summary>
    [Authored] public Clip? Clip { get; private set; }
    [Authored] public float Speed { get; private set; } = 1;
    [Authored] public List<AnimatorBehaviour> Behaviours { get; } = [];
    [Authored] public List<AnimatorState> States { get; } = [];
    /// <summary>Between the states of this machine, the first that holds is taken.</summary>
    [Authored] public List<AnimatorTransition> Transitions { get; } = [];

    internal int Id => NameId.Of(Name);
    internal int Index { get; set; }
    internal AnimatorState? Machine { get; set; }
    internal bool IsMachine => States.Count > 0;

    /// <summary>Seconds until the end of the clip.</summary>
    internal float Length => (Clip is { Length: > 0 } clip ? clip.Length : 1) / (Speed > 0 ? Speed : 1);

    void IReadsContent.WhenRead(ContentValue written, ContentScope scope)
    {
        foreach (var line in written.ItemsOf(nameof(Transitions)))
            if (AnimatorTransition.TryParse(line.Text, null, out var transition))
                foreach (var name in transition.StateNames)
                    if (!States.Exists(s => s.Name == name))
                        scope.Report(new ContentProblem(line.Place, $"there is no state '{name}' beside this transition{Spelling.Hint(name, States.ConvertAll(s => s.Name))}"));
    }

    internal bool IsWithin(AnimatorState machine)
    {
        for (var outer = Machine; outer != null; outer = outer.Machine)
            if (outer == machine)
                return true;
        return false;
    }
}
