using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.RegularExpressions;
using Engine.Rendering;

namespace Engine.Animation;

/// <summary>
/// When an animator goes from one state to another: "From > To if Forward > 0.1 and not Defend at 0.9 blend 0.1".
/// From may be "any" or "enter", To may be "exit". Conditions name a trigger or flag, or compare a number (= != &lt; > &lt;= >=).
/// "at" is the share of the clip that must have been played, without conditions all of it; "blend" takes seconds.
/// </summary>
public sealed partial class AnimatorTransition : IParsable<AnimatorTransition>
{
    internal const string FromAny = "any";
    internal const string OnEnter = "enter";
    internal const string Exit = "exit";

    private readonly List<Condition> _conditions = [];

    private enum Comparison { IsSet, IsNotSet, Equal, NotEqual, Less, Greater, LessOrEqual, GreaterOrEqual }

    private sealed record Condition(string Parameter, Comparison Comparison, float Value)
    {
        public int Index { get; set; }
    }

    private AnimatorTransition(string from, string to, float blend) => (From, To, Blend) = (from, to, blend);

    public string From { get; }
    public string To { get; }
    public float Blend { get; }

    /// <summary>The normalised time that must have passed.</summary>
    public float At { get; private set; }

    /// <summary>None for the way out of the machine.</summary>
    internal AnimatorState? Target { get; private set; }
    internal AnimatorState? Source { get; private set; }

    /// <summary>A trigger may start a state anew; a flag that stays set must not do so in each frame.</summary>
    internal bool UsesTrigger { get; private set; }

    /// <summary>The states that must stand beside it.</summary>
    internal IEnumerable<string> StateNames
    {
        get
        {
            if (From is not (FromAny or OnEnter))
                yield return From;
            if (To != Exit)
                yield return To;
        }
    }

    public static AnimatorTransition Parse(string s, IFormatProvider? provider) =>
        TryParse(s, provider, out var result) ? result : throw new FormatException($"\"{s}\" is no transition like \"Idle > Walk if Forward > 0.1 blend 0.1\".");

    public static bool TryParse([NotNullWhen(true)] string? s, IFormatProvider? provider, [MaybeNullWhen(false)] out AnimatorTransition result)
    {
        result = null;
        var form = Form().Match(s ?? "");
        if (!form.Success || !TryNumber(form.Groups["blend"], 0, out var blend))
            return false;
        var transition = new AnimatorTransition(form.Groups["from"].Value, form.Groups["to"].Value, blend);
        var hasConditions = form.Groups["if"].Success;
        if (!TryNumber(form.Groups["at"], hasConditions || transition.From is FromAny or OnEnter ? 0 : 1, out var at))
            return false;
        transition.At = at;
        if (hasConditions)
            foreach (var text in form.Groups["if"].Value.Split(" and "))
                if (!transition.TryAdd(text.Trim()))
                    return false;
        result = transition;
        return true;
    }

    /// <summary>Finds what the transition names: states of its machine and parameters of the setup. False if something is missing.</summary>
    internal bool Connect(AnimatorState machine, AnimatorSetup setup)
    {
        Source = machine.States.Find(s => s.Name == From);
        Target = machine.States.Find(s => s.Name == To);
        foreach (var condition in _conditions)
        {
            condition.Index = setup.IndexOf(NameId.Of(condition.Parameter));
            if (condition.Index < 0)
            {
                EngineLog.Write(LogKind.Error, $"{setup.AssetName}: the transition from {From} to {To} asks for \"{condition.Parameter}\", which is no parameter. It is left out.", setup);
                return false;
            }
            UsesTrigger |= setup.IsTrigger(condition.Index);
        }
        return (Source != null || From is FromAny or OnEnter) && (Target != null || To == Exit);
    }

    internal bool Holds(float[] parameters, float normalizedTime)
    {
        if (normalizedTime < At)
            return false;
        foreach (var condition in _conditions)
            if (!IsMet(condition.Comparison, parameters[condition.Index], condition.Value))
                return false;
        return true;
    }

    internal void ClearTriggers(float[] parameters, AnimatorSetup setup)
    {
        foreach (var condition in _conditions)
            if (setup.IsTrigger(condition.Index))
                parameters[condition.Index] = 0;
    }

    private static bool IsMet(Comparison comparison, float parameter, float value) => comparison switch
    {
        Comparison.IsSet => parameter != 0,
        Comparison.IsNotSet => parameter == 0,
        Comparison.Equal => parameter == value,
        Comparison.NotEqual => parameter != value,
        Comparison.Less => parameter < value,
        Comparison.Greater => parameter > value,
        Comparison.LessOrEqual => parameter <= value,
        _ => parameter >= value,
    };

    private bool TryAdd(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words is [var flag])
            _conditions.Add(new(flag, Comparison.IsSet, 0));
        else if (words is ["not", var other])
            _conditions.Add(new(other, Comparison.IsNotSet, 0));
        else if (words is [var name, var sign, var number] && ComparisonOf(sign) is { } comparison
            && float.TryParse(number, CultureInfo.InvariantCulture, out var value))
            _conditions.Add(new(name, comparison, value));
        else
            return false;
        return true;
    }

    private static Comparison? ComparisonOf(string sign) => sign switch
    {
        "=" => Comparison.Equal,
        "!=" => Comparison.NotEqual,
        "<" => Comparison.Less,
        ">" => Comparison.Greater,
        "<=" => Comparison.LessOrEqual,
        ">=" => Comparison.GreaterOrEqual,
        _ => null,
    };

    private static bool TryNumber(Group text, float otherwise, out float number)
    {
        number = otherwise;
        return !text.Success || float.TryParse(text.Value, CultureInfo.InvariantCulture, out number);
    }

    [GeneratedRegex(@"^\s*(?<from>\S+)\s+>\s+(?<to>\S+)(\s+if\s+(?<if>.+?))?(\s+at\s+(?<at>\S+))?(\s+blend\s+(?<blend>\S+))?\s*$", RegexOptions.ExplicitCapture)]
    private static partial Regex Form();
}
