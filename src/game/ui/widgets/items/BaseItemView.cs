using Engine.Rendering;
using Engine.Ui;

namespace UI;

/// <summary>A picture with a title and a sentence. What a template lacks is passed over, and the setter answers false.</summary>
public class BaseItemView : Component
{
    [Authored] public Image? IconImage;
    [Authored] public LocalizedText? TitleLocalize;
    [Authored] public LocalizedText? DescriptionLocalize;

    public virtual bool SetIcon(Sprite? sprite)
    {
        if (!IconImage.Exists())
            return false;
        IconImage.Sprite = sprite;
        return true;
    }

    public virtual bool SetTitleTerm(string? term) => SetTerm(TitleLocalize, term);
    public virtual bool SetDescriptionTerm(string? term) => SetTerm(DescriptionLocalize, term);

    private static bool SetTerm(LocalizedText? text, string? term)
    {
        if (!text.Exists())
            return false;
        text.Term = term ?? "";
        return true;
    }
}

public class ClickableBaseItemView : BaseItemView
{
    [Authored] public Button? Button;

    public bool Interactable { get => Button!.Interactable; set => Button!.Interactable = value; }

    public virtual bool AddListener(Action? action) => Listen(action, static (button, listener) => button.Clicked.Add(listener));
    public virtual bool RemoveListener(Action? action) => Listen(action, static (button, listener) => button.Clicked.Remove(listener));

    private bool Listen(Action? action, Action<Button, Action> change)
    {
        if (action == null || !Button.Exists())
            return false;
        change(Button, action);
        return true;
    }
}

/// <summary>Marks the object of a template that has no view of its own.</summary>
public sealed class DefaultObjectUIView : Component;
