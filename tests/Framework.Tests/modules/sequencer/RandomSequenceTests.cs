using Xunit;

namespace Larkmere.Tests.Modules;

/// <summary>Actions that do to one another whatever they can, while they are being walked over.</summary>
public class RandomSequenceTests : SequenceFixture
{
    private static readonly string?[] Tracks = [null, "Map", "Map.Fog", "Talk"];

    private readonly List<ASequenceAction> _made = [];
    private readonly Dictionary<ASequenceAction, int> _completed = [];
    private readonly HashSet<ASequenceAction> _taken = [];
    private Random _random = null!;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    public void Whatever_actions_do_to_one_another_each_ends_exactly_once_and_the_sequence_ends_too(int seed)
    {
        Host.Expect("fails now and then");
        _random = new Random(seed);
        for (var frame = 0; frame < 60; frame++)
        {
            AddOne();
            Host.Step(1);
        }
        Host.StepUntil(() => Sequencer.IsCompleted, 60);

        Assert.False(Sequencer.MainSequence.HasActions());
        foreach (var action in _made.Where(action => action is not Sequence))
            Assert.Equal(_taken.Contains(action) ? 0 : 1, _completed.GetValueOrDefault(action));
    }

    private void AddOne()
    {
        ASequenceAction action = _random.Next(4) switch
        {
            0 => Steps("", _random.Next(1, 4), Meddle),
            1 => new Sequence { RunActionsInParallel = _random.Next(2) == 0 },
            _ => Say("", _random.Next(3) * 0.02f, Meddle),
        };
        _made.Add(action);
        action.OnComplete += done => _completed[(ASequenceAction)done] = _completed.GetValueOrDefault((ASequenceAction)done) + 1;
        if (_random.Next(8) == 0)
            action.OnPlay += _ => throw new InvalidOperationException("fails now and then");
        var track = Tracks[_random.Next(Tracks.Length)];
        var into = _made.OfType<Sequence>().FirstOrDefault(inner => inner != action && inner is { IsActive: true, ParentSequence: not null });
        ISequenceContainer container = into != null && _random.Next(3) == 0 ? into : Sequencer;
        if (_random.Next(2) == 0)
            container.Append(action, track);
        else
            container.Prepend(action, track, _random.Next(2) == 0);
    }

    private void Meddle()
    {
        for (var i = _random.Next(4); i > 0 && _made.Count < 400; i--)
            AddOne();
        var other = _made[_random.Next(_made.Count)];
        switch (_random.Next(12))
        {
            case 0 when other is { IsActive: true, IsCompleted: false } and not Sequence:
                _taken.Add(other);
                other.Kill();
                break;
            case 1 when other is { IsActive: true }:
                other.Complete();
                break;
            case 2:
                Sequencer.MainSequence.CompleteOnlyPlayingSequences();
                break;
            case 3 when _random.Next(10) == 0:
                Sequencer.MainSequence.Complete();
                break;
            case 4:
                throw new InvalidOperationException("fails now and then");
        }
    }
}
