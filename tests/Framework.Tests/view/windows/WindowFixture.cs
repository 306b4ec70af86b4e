using Engine.Ui;

namespace Larkmere.Tests.Views.Windows;

/// <summary>
/// A window manager with windows of two kinds: "Still" ones open and close at once, "Moving" ones take 0.1 seconds. They
/// write down what happens to them, as do the manager's events.
/// </summary>
public abstract class WindowFixture : ContentFixture
{
    protected const float MovingSeconds = 0.1f;

    protected WindowFixture() : base(GameContent.Folder,
        ("assets/movement.json", """
            {
              "TestGrow": { "$type": "TweenScaleAnimation", "StartState": [0, 0, 0], "EndState": [1, 1, 1], "Duration": { "Min": 0, "Max": 0.1 } },
              "TestMove": { "$type": "TweenWindowAnimationPreset", "Content": ["TestGrow"] }
            }
            """),
        ("templates/Still.xml", "<object name='Still' rect='fill 0 0 0 0'><TestWindow/></object>"),
        ("templates/Moving.xml", """
            <object name='Moving' rect='fill 0 0 0 0'><TestWindow/>
              <WindowAnimationPresetsController Content='#Panel' OpenAnimationPreset='TestMove'/>
              <object name='Panel' rect='center 0 0 100 100'/>
            </object>
            """),
        ("templates/Nothing.xml", "<object name='Nothing'/>"))
    {
        new SceneObject("Root").Add<VevIvaz>();
        TestWindow.Reset();
        // The game's own windows would come at once and stand between those of the tests.
        List<WindowDefinition> ofGame = [];
        Assets.GetAll(ofGame);
        foreach (var definition in ofGame)
            definition.PreloadSetting = WindowPreloadSetting.LoadAndStore;

        var root = new SceneObject("Windows");
        Manager = root.Add<WindowManager>();
        Manager.MainUI = Layer("Main", root);
        Manager.TopUI = Layer("Top", root);
        Manager.BottomUI = Layer("Bottom", root);
        Manager.OnWindowEventSignal.AddListener((kind, window) => Told.Add($"{window?.WindowDefinition?.ID}: event {kind}".TrimStart(':', ' ')));
        Host.Step();
    }

    protected WindowManager Manager { get; }

    /// <summary>What happened, in order.</summary>
    protected static List<string> Told => TestWindow.Told;

    protected static WindowDefinition Define(string id, string template = "Still", WindowPreloadSetting keeping = WindowPreloadSetting.LoadAndDestroy)
    {
        var definition = DataAsset.Make<WindowDefinition>(id);
        definition.ID = id;
        definition.ResourcePath = template;
        definition.PreloadSetting = keeping;
        return definition;
    }

    /// <summary>Opens a window whose callbacks are written down too.</summary>
    protected WindowDetail? Open(WindowDefinition definition, object? context = null) => Manager.OpenWindowOnRoot(definition, context,
        closed => Told.Add($"{definition.ID}: closed with {closed.Result ?? "nothing"}"),
        _ => Told.Add($"{definition.ID}: opened"));

    /// <summary>What was told since the last call.</summary>
    protected static List<string> News()
    {
        List<string> news = [.. Told];
        Told.Clear();
        return news;
    }

    protected static TestWindow Controller(WindowDetail? window) => (TestWindow)window!.WindowController!;

    private static RectTransform Layer(string name, SceneObject root)
    {
        var layer = new SceneObject(name, root.Transform, rect: true);
        layer.Add<Canvas>();
        return layer.Require<RectTransform>();
    }
}
