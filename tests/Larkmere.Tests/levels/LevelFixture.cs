namespace Larkmere.Tests.Levels;

/// <summary>Base of tests that need the worlds and all services of the game.</summary>
public abstract class LevelFixture : GameFixture
{
    protected LevelFixture() => LoadServices();

    protected static WorldManager Worlds => AGame.Service<WorldManager>();
    protected static LevelManager Levels => AGame.Service<LevelManager>();

    protected static WorldDefinition World(string id) => Assets.Load<WorldDefinition>(id)!;

    /// <summary>Ends the game as a player would and starts it again with the same files.</summary>
    protected new void Restart()
    {
        base.Restart();
        LoadServices();
    }

    private void LoadServices()
    {
        SceneManager.Load("Services");
        Host.Step(3);
    }
}
