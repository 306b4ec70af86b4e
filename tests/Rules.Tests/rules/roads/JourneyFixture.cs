namespace Larkmere.Tests.Rules;

/// <summary>Who goes a road, and whether anybody looks on.</summary>
public enum Traveller { Human, ComputerForHuman, SeenRival, HiddenRival }

/// <summary>
/// Base of tests that play a long stretch of a match and read in a story what has happened, and in which order. The story is the same
/// whoever goes that way: the human with his taps, a computer in his place, or a rival, seen or in the fog.
/// </summary>
public abstract class JourneyFixture : RealmFixture
{
    private readonly List<string> _story = [];
    private Traveller _traveller;

    protected int Me => _traveller is Traveller.Human or Traveller.ComputerForHuman ? 1 : 2;
    protected int Foe => 3 - Me;
    protected HexPlayer Player => World.Players[Me];

    /// <summary>Ends with the traveller at the helm, in the second turn of the match.</summary>
    protected void SetOut(Traveller traveller, Func<PlainMap, PlainMap> map)
    {
        _traveller = traveller;
        Play(map(new PlainMap()), isKnown: traveller != Traveller.HiddenRival);
        foreach (var cell in World.Cells)
            cell.SetRevealedForPlayer(Me, true);
        NextTurn();
    }

    protected void NextTurn()
    {
        do
            EndTurn();
        while (World.CurrentPlayerNumber != Me);
        if (_traveller == Traveller.ComputerForHuman)
            Rules.GameState = new AITurnState(Rules);
    }

    protected void Tell<T>(Func<T, string?> line) where T : IEvent => Events.Register<T>(evt =>
    {
        if (line(evt) is { } text)
            _story.Add(text);
    });

    /// <summary>What has happened since the last reading.</summary>
    protected string[] Read()
    {
        string[] chapter = [.. _story];
        _story.Clear();
        return chapter;
    }

    /// <summary>To a free cell, or at an enemy.</summary>
    protected void Send(BaseHexUnit unit, int x, int y)
    {
        if (_traveller == Traveller.Human)
        {
            Rules.OnBackKeyPressed();
            Tap((HexCell)unit.ContainerLocation!);
            Tap(At(x, y));
            Settle();
        }
        else if (UnitAt(x, y) is { } enemy)
        {
            Do(new UnitAttackPAEvent(unit, enemy, Player, ReplaceDefeatedUnit: true));
        }
        else
        {
            Walk(unit, x, y);
        }
    }

    protected static string Name(IBaseUnit? unit) => ((ABaseUnit?)unit)?.PresetName?[4..] ?? "nobody";
    protected static string Place(ABaseCell? cell) => $"{cell?.OffsetCoord.x},{cell?.OffsetCoord.y}";

    private void Tap(HexCell cell) => Events.Trigger(new CellClickedEvent(cell, cell.Transform.Position));
}
