using System.Text;
using Engine.Ui;

namespace UI.Menu;

/// <summary>The player gives himself a name. Rich labels show it too, in matches: it holds nothing that they would take for a tag.</summary>
public sealed class ChangeNameWindowController : WindowControllerExtended
{
    private const int MostLetters = 16;

    [Authored] private Button ButtonSubmit = null!;
    /// <summary>The old name stands pale in it until something is written.</summary>
    [Authored] private InputField nameText = null!;

    private static PlayerManager Profile => AGame.Service<PlayerManager>();

    /// <summary>Empty when nothing is left of what was typed.</summary>
    public static string Clean(string typed) =>
        string.Concat(typed.Trim().EnumerateRunes().Where(letter => !Rune.IsControl(letter) && letter.Value is not ('<' or '>')).Take(MostLetters)).Trim();

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        nameText.Value = "";
        nameText.Placeholder = Profile.Name;
        ButtonSubmit.Interactable = false;
    }

    /// <summary>The player can write at once.</summary>
    public override void OnWindowReady()
    {
        base.OnWindowReady();
        Pointers.Selected = nameText.SceneObject;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        ButtonSubmit.Clicked.Add(OnSubmitClick);
        nameText.EditEnded.Add(_ =>
        {
            if (Input.WasPressed(Key.Enter))
                OnSubmitClick();
        });
        nameText.Changed.Add(typed => ButtonSubmit.Interactable = Clean(typed) != "");
    }

    private void OnSubmitClick()
    {
        var name = Clean(nameText.Value);
        if (name == "")
            return;
        Profile.Name = name;
        CloseWindow(null);
    }
}
