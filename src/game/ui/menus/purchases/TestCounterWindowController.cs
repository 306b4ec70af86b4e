using Engine.Ui;
using Shop;

namespace UI.Menu;

/// <summary>Tells what would be bought, and that it costs nothing. Answers with true when the player takes it.</summary>
public sealed class TestCounterWindowController : WindowControllerExtended<Goods>
{
    [Authored] private RewardAmounts Things = null!;
    [Authored] private Button Take = null!;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Take.Clicked.Add(() => CloseWindow(true));
    }

    protected override void Prepare(Goods goods)
    {
        if (goods.Drawn != null)
            Things.Show(goods.Drawn);
        else
            Things.Show(goods.Definition);
    }
}
