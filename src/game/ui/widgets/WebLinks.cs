using Engine.Ui;

namespace Utils;

// Both show a web page in the program that the player uses for it.

/// <summary>Makes a link of the button on the same object.</summary>
[Requires(typeof(Button))]
public sealed class OpenLinkOnClick : Component
{
    [Authored] private string url = "";

    protected override void WhenStarted()
    {
        base.WhenStarted();
        Require<Button>().Clicked.Add(() => Engine.Device.OpenAddress(url));
    }
}

/// <summary>Makes a link of a whole box, whose button may lie inside it. Without an address nothing happens.</summary>
public sealed class OpenWebsiteButton : Component
{
    /// <summary>None: the one on its object, or below.</summary>
    [Authored] private Button? _button;
    /// <summary>For this kind of device.</summary>
    [Authored] private string AndroidURL = "";

    public string GetURL() => AndroidURL;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _button ??= GetBelow<Button>() ?? throw new InvalidOperationException($"There is no button on '{SceneObject.Name}'");
        _button.Clicked.Add(OnClick);
    }

    protected override void WhenDestroyed()
    {
        _button?.Clicked.Remove(OnClick);
        base.WhenDestroyed();
    }

    private void OnClick()
    {
        if (GetURL() != "")
            Engine.Device.OpenAddress(GetURL());
    }
}
