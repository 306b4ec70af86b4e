using Engine.Ui;
using Tavu.View;

namespace UI.Menu;

/// <summary>The isles of a campaign side by side. It shows where somebody is who goes through them in another way, and a tap on one asks to go there.</summary>
public sealed class WorldStrip : Component
{
    [Authored] private ScrollView _view = null!;
    [Authored] private SnapScroll _pages = null!;
    [Authored] private RowList _cards = null!;

    private List<WorldDefinition> _worlds = [];

    public Signal<WorldDefinition> Chosen { get; } = new();

    public void Fill(List<WorldDefinition> worlds)
    {
        _worlds = worlds;
        _pages.RemoveAllPages();
        _cards.Fill(worlds, (card, world) => card.Require<WorldController>().Show(world, worlds.IndexOf(world), worlds.Count - 1), Chosen.Dispatch);
        foreach (var card in _cards.Rows.ToList())
            _pages.AddPage(card);
        _pages.UpdateLayout();
        UpdateCards(_view.NormalizedPosition);
    }

    public void GoTo(WorldDefinition world) => _pages.GoTo(_worlds.IndexOf(world));

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _view.Scrolled.Add(UpdateCards);
    }

    private void UpdateCards(Vector2 position)
    {
        foreach (var card in _cards.Rows)
            card.Require<WorldController>().UpdateScroller(position);
    }
}
