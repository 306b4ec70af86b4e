using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine.Ui;

/// <summary>Chooses one of several texts from a list that opens over everything else.</summary>
public sealed class Dropdown : Control, IPointerClick
{
    private int _selected;
    private SceneObject? _blocker;
    /// <summary>Anchors, position and size of the list while it is closed.</summary>
    private (Vector2 Min, Vector2 Max, Vector2 Position, Vector2 Size) _home;

    [Authored] public List<string> Options { get; private set; } = [];

    [Authored]
    public int Selected
    {
        get => _selected;
        set
        {
            // A file may name the choice before the options.
            value = Math.Clamp(value, 0, Options.Count > 0 ? Options.Count - 1 : int.MaxValue);
            if (_selected == value)
                return;
            _selected = value;
            ShowSelected();
            Changed.Invoke(value);
        }
    }

    /// <summary>Where the words of the options stand: option "Red" shows the term "Colours/Red" if this is "Colours". Empty: options are shown as they are.</summary>
    [Authored] public string Terms { get; set; } = "";

    /// <summary>Shows the chosen option.</summary>
    [Authored] public Text? Label { get; set; }
    /// <summary>Inactive until it opens. Without one each click takes the next option.</summary>
    [Authored] public SceneObject? List { get; set; }
    /// <summary>The first row of the list, with a text; it is copied for every option.</summary>
    [Authored] public SceneObject? Row { get; set; }
    [Authored] public BoundEvent<int> Changed { get; private set; } = new();

    public bool IsOpen => _blocker.Exists();

    public void WhenPointerClick(PointerEvent e)
    {
        if (e.Button != 0 || !CanAct || Options.Count == 0)
            return;
        if (List.Exists() && Row.Exists())
            Open(List, Row);
        else
            Selected = (Selected + 1) % Options.Count;
    }

    public void Close()
    {
        if (!IsOpen)
            return;
        EngineObject.Destroy(_blocker);
        _blocker = null;
        PointerModule.Current.OpenList = null;
        if (!List.Exists())
            return;
        List.SetActive(false);
        var list = (RectTransform)List.Transform;
        list.SetParent(Transform, false);
        (list.AnchorMin, list.AnchorMax, list.AnchoredPosition, list.SizeDelta) = _home;
    }

    /// <summary>Call it after changing the options.</summary>
    public void ShowSelected()
    {
        if (Label.Exists())
            Label.Value = Selected < Options.Count ? WordsOf(Options[Selected]) : "";
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        Localization.LanguageChanged += ShowSelected;
        ShowSelected();
    }

    protected override void WhenDisabled()
    {
        Close();
        Localization.LanguageChanged -= ShowSelected;
        base.WhenDisabled();
    }

    private string WordsOf(string option) => Terms == "" ? option : Localization.Translate($"{Terms}/{option}");

    private void Open(SceneObject list, SceneObject row)
    {
        if (GetAbove<Canvas>()?.RootCanvas is not { } canvas)
            return;
        var blocker = new SceneObject("Blocker", canvas.Transform) { Layer = SceneObject.Layer }.Add<PointerCatcher>();
        blocker.RectTransform.Fill();
        blocker.Clicked = Close;
        _blocker = blocker.SceneObject;
        PointerModule.Current.OpenList = this;
        FillRows(row);
        Lift((RectTransform)list.Transform, (RectTransform)canvas.Transform);
    }

    /// <summary>Shows the list over everything else, at the same place and as wide as it is here, but never below the canvas.</summary>
    private void Lift(RectTransform list, RectTransform canvas)
    {
        _home = (list.AnchorMin, list.AnchorMax, list.AnchoredPosition, list.SizeDelta);
        var (size, place) = (list.Rect.Size, list.Position);
        list.SetParent(canvas);
        list.MoveLast();
        list.AnchorMin = list.AnchorMax = new Vector2(0.5f);
        list.SizeDelta = size;
        list.Position = place;
        list.SceneObject.SetActive(true);
        Layouts.RebuildNow(list);
        var below = canvas.Rect.Y - (list.LocalPosition.Y + list.Rect.Y);
        if (below > 0)
            list.LocalPosition += new Vector3(0, below, 0);
    }

    private void FillRows(SceneObject first)
    {
        var parent = first.Transform.Parent!;
        for (var i = 0; i < Math.Max(Options.Count, parent.ChildCount); i++)
        {
            var row = i < parent.ChildCount ? parent.Child(i).SceneObject : EngineObject.Copy(first, parent);
            row.SetActive(i < Options.Count);
            if (i >= Options.Count)
                continue;
            if (row.GetBelow<Text>(true) is { } text)
                text.Value = WordsOf(Options[i]);
            var (button, option) = (row.GetOrAdd<Button>(), i);
            button.Clicked.RemoveAll();
            button.Clicked.Add(() => Choose(option));
        }
    }

    private void Choose(int option)
    {
        Close();
        Selected = option;
    }
}

/// <summary>Shows nothing and takes every click on its rectangle.</summary>
internal sealed class PointerCatcher : Graphic, IPointerClick
{
    public Action? Clicked { get; set; }

    public void WhenPointerClick(PointerEvent e) => Clicked?.Invoke();
}
