namespace Larkmere.Tests.Modules;

/// <summary>A game with a sequencer, and actions that write down what they did.</summary>
public abstract class SequenceFixture : GameFixture
{
    protected SequenceFixture() => AGame.RegisterService<ISequencer>(Sequencer);

    protected Sequencer Sequencer { get; } = new();
    protected List<string> Played { get; } = [];

    protected CallbackSequenceAction Say(string word, float delay = 0, Action? then = null) => new(() =>
    {
        Played.Add(word);
        then?.Invoke();
    }, delay) { StringID = word };

    protected Walk Steps(string word, int steps, Action? then = null) => new(Played, word, steps, then) { StringID = word };

    /// <summary>Plays for so many updates.</summary>
    protected sealed class Walk(List<string> played, string word, int steps, Action? then) : ACoroutineSequenceAction
    {
        public float Seconds { get; private set; }
        public int Updates { get; private set; }

        public override void Update(float parentDeltaTime)
        {
            Updates++;
            base.Update(parentDeltaTime);
        }

        protected override IEnumerator CoroutineMethod()
        {
            try
            {
                for (var i = 1; i <= steps; i++)
                {
                    Seconds += DeltaTime;
                    played.Add($"{word}{i}");
                    then?.Invoke();
                    if (i < steps)
                        yield return null;
                }
            }
            finally
            {
                played.Add(word + " over");
            }
        }
    }
}
