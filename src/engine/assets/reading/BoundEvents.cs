/*
 * Turns a text that names methods of objects in the same file into an event with its bindings.
 * Each part between semicolons is taken apart, its object and component are looked up, and a
 * method is picked: with a constant, by what its parameter can read; without one, by the event's
 * argument type. A bad part throws, so no half-bound event is returned.
 */
using System;
using System.Linq;
using Engine.Ui;

namespace Engine;

/// <summary>Events written as "#Name.Component.Method(constant)", several separated by semicolons.</summary>
internal static class BoundEvents
{
    private const string Form = "a method like \"#Name.Component.Method(constant)\"";

    public static Reading? For(Type type) => type.IsAssignableTo(typeof(IBoundEvent)) ? (value, scope) => Read(value, type, scope) : null;

    private static object Read(ContentValue value, Type type, ContentScope scope)
    {
        var bound = (IBoundEvent)Activator.CreateInstance(type)!;
        foreach (var part in value.Kind == ContentKind.Text ? value.Text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries) : throw value.Expected(Form))
            bound.Bindings.Add(Bind(part, bound.ArgumentType, value, scope));
        return bound;
    }

    private static EventBinding Bind(string text, Type? argument, ContentValue value, ContentScope scope)
    {
        // "#Price.Button.Press(3)" gives the constant "3" and the names "#Price", "Button" and
        // "Press". Only the text before the bracket is split, so a constant like 0.5 keeps its
        // dot. Empty brackets count as no constant.
        var bracket = text.IndexOf('(');
        var constant = bracket < 0 || !text.EndsWith(')') ? "" : text[(bracket + 1)..^1];
        var names = (bracket < 0 ? text : text[..bracket]).Split('.');
        if (names.Length != 3 || !text.StartsWith('#'))
            throw value.Expected(Form);
        var target = References.PartOf(scope.FindObject(names[0], value.Place), names[1], value.Place);
        return constant == "" ? BindPlain(target, names[2], argument, value) : BindConstant(target, names[2], constant, value, scope);
    }

    /// <summary>
    /// An event without an argument has nothing to pass on, so the chosen method may then have only
    /// optional parameters.
    /// </summary>
    private static EventBinding BindPlain(EngineObject target, string name, Type? argument, ContentValue value) =>
        EventBinding.Choose(target.GetType(), name, argument) is { } method && (argument != null || method.GetParameters().All(p => p.IsOptional))
            ? new EventBinding(target, method, null, false)
            : throw Missing(target, name, argument == null ? "without arguments" : $"that takes {ContentTypes.OneOf(argument)} or nothing", value);

    private static EventBinding BindConstant(EngineObject target, string name, string constant, ContentValue value, ContentScope scope)
    {
        // Overloads are tried in turn, and the first whose parameter type can read the constant
        // wins. When none can, the mistake of the last one tried is thrown.
        ContentError? mistake = null;
        foreach (var method in EventBinding.Named(target.GetType(), name))
        {
            if (!EventBinding.TakesOne(method))
                continue;
            try
            {
                var written = new ContentValue(value.Place, ContentKind.Text, constant) { IsLoose = true };
                return new EventBinding(target, method, ValueReader.Read(written, method.GetParameters()[0].ParameterType, scope), true);
            }
            catch (ContentError error)
            {
                mistake = error;
            }
        }
        throw mistake ?? Missing(target, name, "that takes one argument", value);
    }

    private static ContentError Missing(EngineObject target, string name, string kind, ContentValue value) =>
        new(value.Place, $"{ContentTypes.NameOf(target.GetType())} has no method '{name}' {kind}");
}
