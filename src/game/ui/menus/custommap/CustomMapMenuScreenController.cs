using System.Threading.Tasks;
using Engine.Ui;
using Tavu.TurnBasedGame.Map.NodeGenerator;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;
using Tavu.View.Window.Util;

namespace UI.Menu;

/// <summary>Matches on maps of the player's own making. Whatever is set here shows at once on the map.</summary>
public sealed partial class CustomMapMenuScreenController : MenuScreenController
{
    private const int HighestSeed = 999999;
    /// <summary>Names the match that is only looked at.</summary>
    private const string ShownMatch = "ShownMap";

    [Authored] private NodeMapGenerator ClassicMapGenerator = null!;
    [Authored] private NumberInput SeedInput = null!;
    [Authored] private NumberInput WidthInput = null!;
    [Authored] private NumberInput HeightInput = null!;
    [Authored] private Button NewMapButton = null!;
    [Authored] private Button NewGameButton = null!;
    /// <summary>The player can let a computer play for him.</summary>
    [Authored] private Button NewAIGameButton = null!;
    [Authored] private MapPicture Picture = null!;
    [Authored] private WindowDefinition QuestionWindow = null!;
    /// <summary>Before a new match takes the place of the one that waits.</summary>
    [Authored] private ConfirmationWindowSetup NewGameQuestion = null!;
    /// <summary>Tells what was wrong with the wishes.</summary>
    [Authored] private Text Note = null!;

    /// <summary>The screen's own, so that its wishes stay out of other matches.</summary>
    private NodeMapGenerator _generator = null!;
    private Routine? _making;
    private Task _work = Task.CompletedTask;
    private bool _isOutdated;
    private MarkedCapital[] _capitals = [];
    /// <summary>The frame in which the pointer left a new seed or a mistake, which is shown first; -1 when it has gone down since.</summary>
    private int _inputLeftAt = -1;
    private bool _wasWriting;

    private NumberInput[] Inputs => [WidthInput, HeightInput, SeedInput];

    /// <summary>The map that is shown, ready for a match.</summary>
    public MapGenerationResult? Map { get; private set; }

    /// <summary>The player arrives at a finished map.</summary>
    public override IEnumerator InitializeScreen()
    {
        SeedInput.Write(GlobalRandom.Range(1, HighestSeed + 1));
        MakeMap();
        yield return _making;
    }

    /// <summary>Ends the menu for a match.</summary>
    public static void StartClassicGame(SinglePlayerMapData data) =>
        VevIvaz.ScreenManager.ChangeScreen(data.GameMode!.GameModeSceneName, [new LevelScreenContext { SinglePlayerMapData = data }]);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _generator = Copy(ClassicMapGenerator);
        foreach (var input in Inputs)
            input.Changed += () => OnInputChanged(input);
        foreach (var picker in PlayerPickers)
            picker.Changed += MakeMap;
        NewMapButton.Clicked.Add(OnNewMapClicked);
        NewGameButton.Clicked.Add(OnNewGameButtonClicked);
        NewAIGameButton.Clicked.Add(OnNewAIGameButtonClicked);
        ContinueButton!.Clicked.Add(LoadClassicMap);
    }

    protected override void OnShow()
    {
        base.OnShow();
        ContinueButton!.SceneObject.SetActive(MapDataUtils.CanLoad(ClassicModeSaveName, [ClassicMapGenerator]));
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        if (Input.PrimaryPressed && _inputLeftAt != Clock.Frame)
            _inputLeftAt = -1;
        if (HasFocus && Input.WasPressed(Key.Tab))
            GoToNextInput();
        // In an input it only ends the writing, which shows the map as well.
        if (HasFocus && Input.WasPressed(Key.Enter) && !_wasWriting)
            OnNewMapClicked();
        _wasWriting = Pointers.Selected != null;
        if (Picture.IsOutgrown && Map != null && _making is not { IsRunning: true })
            _making = StartRoutine(ShowAgain(Map));
    }

    protected override void WhenDestroyed()
    {
        Task.WaitAny(_work);
        Destroy(_generator);
        base.WhenDestroyed();
    }

    private void OnInputChanged(NumberInput input)
    {
        if (input == SeedInput || input.Mistake != "")
            _inputLeftAt = Input.PrimaryPressed ? Clock.Frame : -1;
        MakeMap();
    }

    /// <summary>Who has just typed a seed and then presses the button wants to see the map of that seed; and who has mistyped, what was wrong.</summary>
    private void OnNewMapClicked()
    {
        Picture.Get<CloserLook>()?.ShowAll();
        if (_inputLeftAt >= 0)
            return;
        SeedInput.Write(GlobalRandom.Range(1, HighestSeed + 1));
        MakeMap();
    }

    private void OnNewGameButtonClicked() => AskForNewGame(isAIGame: false);
    private void OnNewAIGameButtonClicked() => AskForNewGame(isAIGame: true);
    private void LoadClassicMap() => StartClassicGame(new SinglePlayerMapData(ClassicModeSaveName));

    private void AskForNewGame(bool isAIGame)
    {
        if (!ContinueButton!.SceneObject.Active)
        {
            StartRoutine(StartNewGame(isAIGame));
            return;
        }
        VevIvaz.WindowManager.OpenWindowOnRoot(QuestionWindow, NewGameQuestion, answer =>
        {
            if (answer.TryCastResult<bool>(out var isSure) && isSure)
                StartRoutine(StartNewGame(isAIGame));
        });
    }

    /// <summary>Plays the map that is shown, or that of the last wishes as soon as it is made.</summary>
    private IEnumerator StartNewGame(bool isAIGame)
    {
        yield return _making;
        if (Map == null || !HasFocus)
            yield break;
        Map.Players = Map.Players.ConvertAll(player => player.Brain == HumanBrain || player.Brain == HumanAutoplayBrain
            ? player with { Brain = isAIGame ? HumanAutoplayBrain : HumanBrain } : player);
        MapDataUtils.DeleteSave(ClassicModeSaveName);
        SaveData.WorldData.OwnMatchLedger = new TurnLedger();
        StartClassicGame(CreateMatch(Map, ClassicModeSaveName));
    }

    private void GoToNextInput()
    {
        var current = Array.FindIndex(Inputs, input => input.SceneObject == Pointers.Selected);
        Pointers.Selected = Inputs[(current + 1) % Inputs.Length].SceneObject;
    }

    /// <summary>While one map is being made, the next waits.</summary>
    private void MakeMap()
    {
        _isOutdated = true;
        if (_making is not { IsRunning: true })
            _making = StartRoutine(MakeMaps());
    }

    private IEnumerator MakeMaps()
    {
        while (_isOutdated)
        {
            _isOutdated = false;
            yield return GenerateClassicMap();
        }
    }

    private IEnumerator GenerateClassicMap()
    {
        var (size, seed) = (new Size(WidthInput.Number, HeightInput.Number), SeedInput.Number);
        Note.Value = Array.Find(Inputs, input => input.Mistake != "")?.Mistake ?? "";
        foreach (var input in Inputs)
            input.ForgetMistake();
        PickedPlayersWithBrain = GetChosenPlayers();
        var players = GetPlayers();
        _generator.GetNode<CityPositionEvaluateNode>()!.PlayerCityDefinitions = GetCities();
        // Another thread has the generator for itself meanwhile.
        var work = Task.Run(() =>
        {
            MapGenerationResult? made = null;
            _generator.GenerateMap(new MapTypeSettings(size, HexGridType.even_q), seed, (_, result) => made = result);
            return made;
        });
        _work = work;
        yield return Wait.For(work);
        if (work.Exception is { } error)
            Debug.LogException(error, this);
        if (!work.IsCompletedSuccessfully || work.Result is not { } map)
        {
            Note.Value = Localization.Translate("Error/NoMap");
            yield break;
        }
        AddPlayers(map, players);
        if (players.Count == 1)
            Note.Value = Localization.Translate("Error/NoPlayers");
        if (players.Exists(player => player.PlayerNumber > 0 && !map.Cities.Exists(city => city.PlayerNumber == player.PlayerNumber)))
            Note.Value = Localization.Translate("Error/NoRoom");
        _capitals = [.. map.Cities.Where(city => city.PlayerNumber > 0).Select(city => new MarkedCapital(city.OffsetPosition, city.EditorColor, players[city.PlayerNumber].TeamNumber))];
        yield return Picture.Show(CreateMatch(map, ShownMatch), _capitals);
        Map = map;
    }

    /// <summary>In another size. What the player has wished meanwhile comes after it.</summary>
    private IEnumerator ShowAgain(MapGenerationResult map)
    {
        yield return Picture.Show(CreateMatch(map, ShownMatch), _capitals);
        yield return MakeMaps();
    }
}
