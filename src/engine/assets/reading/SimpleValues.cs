/*
 * Picks a reader for types whose value is a single text, a number or a short list of them.
 * ValueReader asks For first and keeps the answer per type, so the chain of tests and the
 * reflection in Parsed do not run for each value. The readers parse with the invariant culture and
 * turn a failed parse into a ContentError that says what was expected. Placement also calls
 * ReadNumbers directly, for rectangles.
 */
using System;
using System.Globalization;
using System.Numerics;
using System.Reflection;
using Engine.Animation;

namespace Engine;

/// <summary>Numbers, texts, enumerations, vectors, colours and all that can be parsed from a text.</summary>
internal static class SimpleValues
{
    /// <summary>
    /// Null means that the type is not a simple one; ValueReader then tries events, collections and
    /// references.
    /// </summary>
    public static Reading? For(Type type)
    {
        if (type.IsEnum)
            return (value, _) => Enumeration(value, type);
        if (type == typeof(bool))
            return (value, _) => YesOrNo(value);
        if (type == typeof(int))
            return (value, _) => Whole<int>(value);
        if (type == typeof(float))
            return (value, _) => Number(value);
        if (type == typeof(double))
            return (value, _) => double.TryParse(NumberText(value), CultureInfo.InvariantCulture, out var number) ? number : throw value.Expected("a number");
        if (type == typeof(long))
            return (value, _) => Whole<long>(value);
        if (type == typeof(byte))
            return (value, _) => Whole<byte>(value);
        if (type == typeof(sbyte))
            return (value, _) => Whole<sbyte>(value);
        if (type == typeof(short))
            return (value, _) => Whole<short>(value);
        if (type == typeof(ushort))
            return (value, _) => Whole<ushort>(value);
        if (type == typeof(uint))
            return (value, _) => Whole<uint>(value);
        if (type == typeof(ulong))
            return (value, _) => Whole<ulong>(value);
        // The buffer lives on the stack of this call; the vector copies the numbers out before it
        // is gone.
        if (type == typeof(Vector2))
            return (value, _) => new Vector2(Numbers(value, stackalloc float[2]));
        if (type == typeof(Vector3))
            return (value, _) => new Vector3(Numbers(value, stackalloc float[3]));
        // A rotation is written as three Euler angles, not as the four parts of a quaternion.
        if (type == typeof(Quaternion))
            return (value, _) => Maths.Euler(new Vector3(Numbers(value, stackalloc float[3])));
        if (type == typeof(Color))
            return (value, _) => Colour(value);
        if (type == typeof(Color32))
            return (value, _) => (Color32)Colour(value);
        if (type == typeof(LayerMask))
            return (value, _) => Layers(value);
        // A text names an Ease, from which the curve is made; other kinds are read member by
        // member.
        if (type == typeof(Curve))
            return (value, scope) => value.Kind == ContentKind.Text ? Curve.Of((Ease)Enumeration(value, typeof(Ease))) : PlainObjects.Read(value, type, scope);
        if (type == typeof(object))
            return (value, _) => Natural(value);
        if (type == typeof(Type))
            return (value, _) => ContentTypes.Find(value.Text, typeof(object), value.Place);
        return Parsed(type);
    }

    /// <summary>
    /// ValueReader uses this directly for strings, without its usual wrapper, so null has to be
    /// handled here.
    /// </summary>
    public static object? Text(ContentValue value, ContentScope scope) => value.Kind switch
    {
        ContentKind.Text => value.Text,
        ContentKind.Null => null,
        _ => throw value.Expected("a text"),
    };

    /// <summary>
    /// A loose value carries its text without a kind of its own, so "true" is accepted there, while
    /// a text that is not loose is refused.
    /// </summary>
    private static bool YesOrNo(ContentValue value) =>
        (value.Kind == ContentKind.Bool || value.IsLoose) && bool.TryParse(value.Text, out var yes) ? yes : throw value.Expected("true or false");

    /// <summary>
    /// The style allows a sign but no blanks, decimals or exponent. A number outside the type's
    /// range fails instead of wrapping: 300 for a byte gives "a whole number from 0 to 255".
    /// </summary>
    private static T Whole<T>(ContentValue value) where T : IBinaryInteger<T>, IMinMaxValue<T> =>
        T.TryParse(NumberText(value), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw value.Expected($"a whole number from {T.MinValue} to {T.MaxValue}");

    private static float Number(ContentValue value) =>
        float.TryParse(NumberText(value), NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : throw value.Expected("a number");

    /// <summary>
    /// Null makes the TryParse of the caller fail, so a wrong kind of value ends in the same error
    /// as a malformed number.
    /// </summary>
    private static string? NumberText(ContentValue value) => value.Kind == ContentKind.Number || value.IsLoose ? value.Text : null;

    /// <summary>
    /// The count must match exactly: three numbers for a Vector2 fail just as one does.
    /// </summary>
    private static Span<float> Numbers(ContentValue value, Span<float> into) =>
        ReadNumbers(value, into) == into.Length ? into : throw value.Expected($"{into.Length} numbers");

    /// <summary>Reads a list of numbers, or an attribute with several; tells how many there are.</summary>
    public static int ReadNumbers(ContentValue value, Span<float> into)
    {
        var count = 0;
        if (value.IsLoose)
        {
            // Several blanks in a row yield empty parts, which are skipped: "1  2" counts as two
            // numbers.
            foreach (var part in value.Text.AsSpan().Split(' '))
            {
                var text = value.Text.AsSpan()[part].Trim();
                if (text.IsEmpty)
                    continue;
                if (!float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number))
                    throw value.Expected("numbers");
                // Numbers beyond the buffer are counted but not stored, so that the caller can
                // tell too many from enough.
                if (count < into.Length)
                    into[count] = number;
                count++;
            }
            return count;
        }
        foreach (var item in value.Items)
        {
            if (count < into.Length)
                into[count] = Number(item);
            count++;
        }
        return count;
    }

    /// <summary>
    /// The notation is tried first, so a palette entry is looked up only for a text that is no
    /// colour by itself.
    /// </summary>
    private static Color Colour(ContentValue value) =>
        Color.TryParse(value.Text, out var color) || AssetsModule.Current.Palette.TryGet(value.Text, out color)
            ? color
            : throw value.Expected("a colour like \"#FFC93C\" or, with alpha, \"#FFC93C80\", or the name of one in colours.json");

    /// <summary>
    /// Packs layer numbers into bits: the layers 0 and 3 give 1 | 8 = 9.
    /// </summary>
    private static LayerMask Layers(ContentValue value)
    {
        if (!value.IsList)
            throw value.Expected("a list of layers");
        var mask = 0;
        // The range is checked before the shift because C# uses only the low five bits of the
        // count: 1 << 32 would be 1, which is layer 0.
        foreach (var part in value.Split().Items)
            mask |= Whole<int>(part) is >= 0 and < 32 and var layer ? 1 << layer : throw part.Expected("a layer from 0 to 31");
        return mask;
    }

    private static object Enumeration(ContentValue value, Type type)
    {
        // Enum.TryParse accepts numbers that no member has, so the result must be defined. Flags
        // are exempt, since a combination such as "A, B" often has no name of its own.
        if (value.Kind is ContentKind.Text or ContentKind.Number && Enum.TryParse(type, value.Text, out var found) &&
            (Enum.IsDefined(type, found!) || IsSet(type)))
            return found!;
        // Up to twelve names are listed in the message; longer enumerations get a spelling hint
        // instead.
        var names = Enum.GetNames(type);
        throw value.Expected(names.Length <= 12
            ? $"{(IsSet(type) ? "some" : "one")} of {string.Join(", ", names)}"
            : $"a {type.Name}{Spelling.Hint(value.Text, names)}");
    }

    private static bool IsSet(Type type) => type.IsDefined(typeof(FlagsAttribute), false);

    /// <summary>
    /// Guesses the type for a member declared as object. A text that is not loose stays a text,
    /// even "5".
    /// </summary>
    private static object Natural(ContentValue value)
    {
        if (value.Kind == ContentKind.Text && !value.IsLoose)
            return value.Text;
        // The order decides the type: a loose "5" becomes an int, "5.5" a float and "true" a bool.
        // A whole number too big for int, such as 3000000000, falls through to float.
        if (int.TryParse(value.Text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var whole))
            return whole;
        if (float.TryParse(value.Text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number))
            return number;
        if (bool.TryParse(value.Text, out var yes))
            return yes;
        return value.Kind == ContentKind.Text ? value.Text : throw value.Expected("a number, a text, true or false");
    }

    /// <summary>Types that know how to read themselves: dates, spans of time, versions and numbers of the game's own.</summary>
    private static Reading? Parsed(Type type)
    {
        // The type must be parsable as itself; a class that merely inherits IParsable of its base
        // would break the constraint of ParsedAs.
        foreach (var able in type.GetInterfaces())
            if (able.IsGenericType && able.GetGenericTypeDefinition() == typeof(IParsable<>) && able.GetGenericArguments()[0] == type)
                return typeof(SimpleValues).GetMethod(nameof(ParsedAs), BindingFlags.Static | BindingFlags.NonPublic)!
                    .MakeGenericMethod(type).CreateDelegate<Reading>();
        return null;
    }

    /// <summary>
    /// An object is read member by member, so such a type can be written either way.
    /// </summary>
    private static object? ParsedAs<T>(ContentValue value, ContentScope scope) where T : IParsable<T> =>
        value.Kind == ContentKind.Object ? PlainObjects.Read(value, typeof(T), scope)
        : T.TryParse(value.Text, CultureInfo.InvariantCulture, out var result) ? result
        : throw value.Expected(ContentTypes.OneOf(typeof(T)));
}
