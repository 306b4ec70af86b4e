using Engine.Ui;
using Shop;

namespace UI.Menu.Shop;

/// <summary>The one page of the shop. The shop's screen and its window borrow it in turn.</summary>
public sealed class ShopViewController : ParentViewBehaviour
{
    [Authored] private ShopTabScroller shopTabScroller = null!;
    /// <summary>Sleeps while nobody has borrowed the page: its models are drawn in each frame.</summary>
    [Authored] private SceneObject Content = null!;

    private RectTransform _defaultParent = null!;

    public ShopTabScroller TabScroller => shopTabScroller;

    /// <summary>It takes the place of the new parent.</summary>
    public void AssignTo(RectTransform newParent)
    {
        var view = (RectTransform)Transform;
        view.SetParent(newParent, keepWorld: false);
        view.LocalScale = Vector3.One;
        view.LocalPosition = Vector3.Zero;
        view.Fill();
        WakeOrSleep();
    }

    public void Release() => AssignTo(_defaultParent);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _defaultParent = (RectTransform)Transform.Parent!;
        AGame.AddOnServiceCallback<ViewExtensions>(Register);
        WriteInEachLanguage(ShowAnew);
    }

    protected override void WhenDestroyed()
    {
        if (AGame.HasInstance)
            AGame.RemoveOnServiceCallback<ViewExtensions>(Register);
        base.WhenDestroyed();
    }

    /// <summary>By then its timers run.</summary>
    protected override void WhenStarted()
    {
        base.WhenStarted();
        AGame.AddEOFCallback(WakeOrSleep, this);
    }

    private void WakeOrSleep() => Content.SetActive(Transform.Parent != _defaultParent);

    /// <summary>What is for sale tells its name when it is shown.</summary>
    private void ShowAnew()
    {
        ForceHide = true;
        ForceHide = false;
    }

    private void Register(ViewExtensions view) => view.RegisterShopView(this);
}
