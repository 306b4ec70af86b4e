/*
 * Names the actions that earn score and sorts them into exploration, economy and combat. The
 * fields can be authored, and the lists are built from them once, when the manager starts; until
 * then they are empty. Points for an action are its value times how often it was done.
 */
namespace Map.Rules;

/// <summary>What earns score in a match, and in which currency it is shown. The rules name an action, the windows show the groups.</summary>
public class ScoreManager : AServiceManager<ScoreManager>
{
    [Authored] public CurrencyDefinitionInt? ScoreCurrency;

    /// <summary>
    /// The text is the id under which PlayerScoreData adds up and stores points, so a changed id no
    /// longer finds what was stored under the old one, and two equal ids would share one sum. The
    /// value stays 0 until it is authored.
    /// </summary>
    [Authored] public ScoreAction CellExplored = new("TlRvl");
    [Authored] public ScoreAction VillageCaptured = new("VlgCap");
    [Authored] public ScoreAction PlacesDiscovered = new("PlcsDis");

    [Authored] public ScoreAction CityPopulationAdded = new("DevAdd");
    [Authored] public ScoreAction CityLevelUp = new("CtyLvlUp");
    [Authored] public ScoreAction ResearchUnlocked = new("RschUnl");
    [Authored] public ScoreAction AllResearchUnlocked = new("AllRschUnl");

    [Authored] public ScoreAction UnitTrained = new("UnitTrain");
    [Authored] public ScoreAction UnitLevelUp = new("UnitLvlUp");
    [Authored] public ScoreAction EnemyUnitKilled = new("EnemyKilled");
    [Authored] public ScoreAction NeutralUnitKilled = new("NeutrKilled");
    [Authored] public ScoreAction CityCaptured = new("CityCapt");
    [Authored] public ScoreAction EnemyPlayerEliminated = new("PlayElim");

    public IReadOnlyList<ScoreAction> AllActions { get; private set; } = [];
    public IReadOnlyList<ScoreAction> ExplorationActions { get; private set; } = [];
    public IReadOnlyList<ScoreAction> EconomyActions { get; private set; } = [];
    public IReadOnlyList<ScoreAction> CombatActions { get; private set; } = [];

    /// <summary>
    /// An action worth 5 that was done 3 times gives 15.
    /// </summary>
    public CurrencyAmountInt GetAmountForAction(ScoreAction action, int number) => new(ScoreCurrency!, action.Value * number);

    protected override void WhenStarted()
    {
        base.WhenStarted();
        // The lists take copies, as ScoreAction is a struct: a field changed after this point does
        // not change them. A new action must be entered in a group here to show up in AllActions.
        ExplorationActions = [CellExplored, VillageCaptured, PlacesDiscovered];
        EconomyActions = [CityPopulationAdded, CityLevelUp, ResearchUnlocked, AllResearchUnlocked];
        CombatActions = [UnitTrained, UnitLevelUp, EnemyUnitKilled, NeutralUnitKilled, CityCaptured, EnemyPlayerEliminated];
        // Must come after the three groups, whose order it keeps: 3, 4 and 6 actions make 13.
        AllActions = [.. ExplorationActions, .. EconomyActions, .. CombatActions];
    }
}
