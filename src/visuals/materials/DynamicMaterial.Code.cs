/*
 * Writes the authored look as nine parts split by bars and reads such a text back. GetColorCode
 * and SetColorCode must agree on the order of the parts, so a change to one needs the same in the
 * other. Reading only sets members; the material follows at the next update.
 */
using System.Globalization;

namespace Wendamar.Framework.Visuals.DynamicMaterial;

/// <summary>The look as a short text, such as "On|Alpha|-1|FFFFFFFF|0|0|0|0|Off", for passing it on.</summary>
public partial class DynamicMaterial
{
    /// <summary>Stands in the text alone: every element obeys the masks above it.</summary>
    [Authored] public bool MaskEnabled;

    public string GetColorCode()
    {
        var mode = FastBlendModes ? BlendMode.ToString() : _BlendMode.ToString();
        // The invariant culture keeps the decimal point that SetColorCode expects. Offsets set by
        // animations are left out.
        return string.Create(CultureInfo.InvariantCulture,
            $"{Say(FastBlendModes)}|{mode}|{Saturation}|{Color.ToHex(withAlpha: true).TrimStart('#')}|{Hue}|{BrightnessAddictive}|{BrightnessMultiply}|{Contrast}|{Say(MaskEnabled)}");
    }

    /// <summary>A text that is no such code changes nothing.</summary>
    public void SetColorCode(string code)
    {
        var parts = code.Split('|');
        var isFast = parts[0] == "On";
        var numbers = new float[5];
        BlendModeFast.BlendMode fastMode = default;
        BlendModeFast._BlendMode mode = default;
        // Everything is parsed into locals before any member is written. The count is checked
        // first, as the later tests index into the parts.
        if (parts.Length != 9
            || !(isFast ? TryParse(parts[1], out fastMode) : TryParse(parts[1], out mode))
            || !Color.TryParse("#" + parts[3], out var color)
            || !TryParse([parts[2], .. parts[4..8]], numbers))
        {
            EngineLog.Write(LogKind.Warning, $"DYNAMIC MATERIAL INVALID COLOR CODE: {code}", this);
            return;
        }
        if (isFast)
            SetBlendMode(fastMode);
        else
            SetBlendMode(mode);
        Color = color;
        (Saturation, Hue, BrightnessAddictive, BrightnessMultiply, Contrast) = (numbers[0], numbers[1], numbers[2], numbers[3], numbers[4]);
        MaskEnabled = parts[8] == "On";
    }

    private static string Say(bool isOn) => isOn ? "On" : "Off";

    /// <summary>
    /// Enum.TryParse also accepts numbers such as "99", so IsDefined turns away values without a
    /// name.
    /// </summary>
    private static bool TryParse<T>(string name, out T mode) where T : struct, Enum => Enum.TryParse(name, ignoreCase: true, out mode) && Enum.IsDefined(mode);

    private static bool TryParse(string[] texts, float[] numbers)
    {
        // The finite test is needed because float.TryParse accepts "NaN".
        for (var i = 0; i < texts.Length; i++)
            if (!float.TryParse(texts[i], CultureInfo.InvariantCulture, out numbers[i]) || !float.IsFinite(numbers[i]))
                return false;
        return true;
    }
}
