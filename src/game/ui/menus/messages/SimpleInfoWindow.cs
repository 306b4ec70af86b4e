/*
 * Fills the title and text of a window from one set of words, and lets a button open a window with
 * words set on it. The window takes its words from the context it is prepared with, and treats
 * title and text alike.
 */
using Engine.Ui;

namespace UI.Menu;

/// <summary>The words of a simple window. A term counts before the plain text; "-" stands for none.</summary>
public readonly record struct SimpleInfoWindowParams(string? TitleTerm, string? InfoTerm, string? Title = null, string? Info = null);

/// <summary>A title and a text.</summary>
public sealed class SimpleInfoWindowController : BaseWindowController
{
    private const string NoTerm = "-";

    [Authored] public LocalizedText? TitleLocalize;
    [Authored] public LocalizedText? InfoLocalize;
    [Authored] public Text? TitleText;
    [Authored] public Text? InfoText;

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        // Any other context, null included, leaves both texts as they were.
        if (context is not SimpleInfoWindowParams words)
            return;
        Show(TitleLocalize, TitleText, words.TitleTerm, words.Title);
        Show(InfoLocalize, InfoText, words.InfoTerm, words.Info);
    }

    /// <summary>
    /// Plain text is also used when there is a term but no component to translate it. A term of "-"
    /// with no plain text gives an empty text, so nothing from an earlier opening remains.
    /// </summary>
    private static void Show(LocalizedText? localize, Text? text, string? term, string? plain)
    {
        if (localize.Exists() && !string.IsNullOrEmpty(term) && term != NoTerm)
        {
            localize.IsEnabled = true;
            localize.Term = term;
        }
        else if (text.Exists())
        {
            // Switched off before the plain text is written; the branch above switches it on again
            // for the next term.
            localize.OrNull()?.IsEnabled = false;
            text.Value = plain ?? "";
        }
    }
}

/// <summary>Opens such a window, above the one that the button is in.</summary>
[Requires(typeof(Button))]
public sealed class OpenSimpleInfoWindowBtn : Component
{
    [Authored] public WindowDefinition WindowDefinition = null!;
    [Authored] public SimpleInfoWindowParams WindowParams;

    public void OnClick()
    {
        if (!AGame.TryGetService(out WindowManager? windows))
            return;
        // A button outside of any window has no parent to open above, so the root is used.
        if (WindowManager.GetParentWindowDetail(SceneObject) is { } parent)
            windows.OpenWindow(WindowDefinition, parent, WindowParams);
        else
            windows.OpenWindowOnRoot(WindowDefinition, WindowParams);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Require<Button>().Clicked.Add(OnClick);
    }
}
