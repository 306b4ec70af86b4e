/*
 * Adds click and hold signals to a growing list of copies. InstantiateNewObject hooks each new
 * copy to OnClick and OnHold, and both go through Tell, which reports the entry first and then its
 * index.
 */
namespace Tavu.CustomUI.DynamicObjectList;

/// <summary>A list whose entries can be clicked and held; it tells which one it was.</summary>
public class DynamicButtonList<T> : DynamicSceneObjectList<T> where T : class, IClickableComponent
{
    /// <summary>
    /// These four stay null until their property is first read; Tell uses the fields, so an index
    /// that nobody asked for is not searched.
    /// </summary>
    private Signal<int, EventArgs>? _onButtonClickedIndex;
    private Signal<int, EventArgs>? _onButtonHoldIndex;
    private Signal<T, EventArgs>? _onButtonClicked;
    private Signal<T, EventArgs>? _onButtonHold;

    public DynamicButtonList() { }
    public DynamicButtonList(SceneObject prefab, Transform parentTransform) : base(prefab, parentTransform) { }

    public Signal<int, EventArgs> OnButtonClickedIndex => _onButtonClickedIndex ??= new();
    public Signal<int, EventArgs> OnButtonHoldIndex => _onButtonHoldIndex ??= new();
    public Signal<T, EventArgs> OnButtonClicked => _onButtonClicked ??= new();
    public Signal<T, EventArgs> OnButtonHold => _onButtonHold ??= new();

    /// <summary>
    /// Copies made by the list are hooked already; hooking one again would report each of its
    /// clicks twice.
    /// </summary>
    public void RegisterClickListener(T item)
    {
        item.OnClicked += OnClick;
        item.OnHold += OnHold;
    }

    public void UnregisterClickListener(T item)
    {
        item.OnClicked -= OnClick;
        item.OnHold -= OnHold;
    }

    /// <summary>
    /// Reaches hidden copies too, since it goes through Controllers from 0 whatever is active.
    /// </summary>
    public void UnregisterAllListeners() => CallOnRest(0, UnregisterClickListener);

    public override void Dispose()
    {
        // Has to come before base.Dispose, which drops Controllers and would leave no entries to
        // unhook.
        UnregisterAllListeners();
        foreach (var signal in new BaseSignal?[] { _onButtonClickedIndex, _onButtonClicked, _onButtonHoldIndex, _onButtonHold })
            signal?.RemoveAllListeners();
        (_onButtonClickedIndex, _onButtonClicked, _onButtonHoldIndex, _onButtonHold) = (null, null, null, null);
        base.Dispose();
    }

    protected override T InstantiateNewObject()
    {
        var item = base.InstantiateNewObject();
        RegisterClickListener(item);
        return item;
    }

    private void OnClick(object sender, EventArgs arguments) => Tell(sender, arguments, _onButtonClicked, _onButtonClickedIndex, "Clicked button not found");
    private void OnHold(object sender, EventArgs arguments) => Tell(sender, arguments, _onButtonHold, _onButtonHoldIndex, "Held button not found");

    private void Tell(object sender, EventArgs arguments, Signal<T, EventArgs>? byItem, Signal<int, EventArgs>? byIndex, string notFound)
    {
        // The cast requires the sender to be the entry itself; any other object fails here.
        byItem?.Dispatch((T)sender, arguments);
        if (byIndex == null)
            return;
        // Compares references, so an entry with its own Equals is not mistaken for another. The
        // index is the order of making: the third copy gives 2. An entry not in the list gives -1,
        // which throws below.
        var index = Controllers?.FindIndex(item => ReferenceEquals(item, sender)) ?? -1;
        byIndex.Dispatch(index >= 0 ? index : throw new InvalidOperationException(notFound), arguments);
    }
}

/// <summary>An entry of a list that can be clicked and held. It raises both with itself as the sender.</summary>
public interface IClickableComponent
{
    event EventHandler? OnClicked;
    /// <summary>Entries that nobody holds leave it out.</summary>
    event EventHandler? OnHold { add { } remove { } }
}
