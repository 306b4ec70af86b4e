/*
 * Covers values that tell listeners of their changes: observables, an observer, wrapped values,
 * variables and a signal that survives failing listeners. The tests write values, some of them
 * unchanged, and compare what was told with a list. An entry too many means that an unchanged
 * value was told or a listener was called twice.
 */
using Tavu.DataStructures.Observables;
using Tavu.DataStructures.Observables.BaseTypes;
using Tavu.DataStructures.Variables;
using Tavu.Utils.Signals;
using Xunit;

namespace Larkmere.Tests.Core;

public class ObservableTests : HostFixture
{
    private sealed class Diary : Observer<int>
    {
        public List<(int, int)> Entries { get; } = [];
        protected override void OnValueChanged(int newValue, int oldValue) => Entries.Add((newValue, oldValue));
    }

    [Fact]
    public void Only_a_real_change_is_told()
    {
        var told = new List<(double, double)>();
        var level = new ODouble(5, (value, previous) => told.Add((value, previous)));

        // Writing 5 again is silent. The second NaN is silent too, though NaN == NaN is false in
        // C#, and ForceNotify then tells the present value as both new and old.
        level.Value = 5;
        level += 1;
        level.Value = double.NaN;
        level.Value = double.NaN;
        level.ForceNotify();

        Assert.Equal([(6, 5), (double.NaN, 6), (double.NaN, double.NaN)], told);
    }

    [Fact]
    public void An_observer_follows_one_value_until_it_is_disposed()
    {
        var (first, second) = (new OInt(1), new OInt(10));
        var diary = new Diary();
        diary.Observe(first);
        // Leaves the first value, so its change to 2 goes unheard. Observing the second one twice
        // must not double its entries.
        diary.Observe(second);
        diary.Observe(second);

        first.Value = 2;
        Assert.True(diary.TrySetObservedValue(11));
        second.Dispose();
        second.Value = 12;

        Assert.Equal([(11, 10)], diary.Entries);
        Assert.False(diary.TryGetObservedValue(out _));
    }

    [Fact]
    public void A_wrapped_value_is_written_where_it_lives()
    {
        var coins = 5;
        var told = 0;
        // Holds no copy: it reads and writes coins through the two delegates. Of the writes 5, 6
        // and 9 the first changes nothing, so two are told.
        var wrapped = new OPInt(() => coins, value => coins = value);
        wrapped.OnChange += (_, _) => told++;

        wrapped.Value = 5;
        wrapped++;
        wrapped.TrySetValue(9);

        Assert.Equal((9, 2), (coins, told));
    }

    [Fact]
    public void A_variable_starts_with_its_authored_value_and_tells_its_changes()
    {
        var variable = DataAsset.Make<FloatVariable>("Speed");
        var told = new List<float>();
        void Hear(AVariable<float> changed, float oldValue) => told.Add(changed.Value);
        // Calls the listener at once with the present value, hence the two zeros. The second
        // registration does not add another listener, since the change to 2.5 is told once.
        variable.RegisterAutoUpdate(Hear);
        variable.RegisterAutoUpdate(Hear);

        variable.Value = 2.5f;
        variable.SetValue(2.5f);
        Assert.Throws<InvalidCastException>(() => variable.SetValue("fast"));

        Assert.Equal([0, 0, 2.5f], told);
        Assert.Equal("2.50", variable.ToString());
        Assert.Equal("2.5", variable.ToString("0.0"));
    }

    [Fact]
    public void A_listener_that_fails_does_not_silence_the_next()
    {
        var heard = new List<int>();
        var signal = new SafeSignal<int>();
        signal.AddListener(_ => throw new InvalidOperationException("deaf"));
        signal.AddListener(heard.Add);
        // Hears the first dispatch and is gone before the second, which gives 1, 1, 2.
        signal.AddOnce(heard.Add);
        Host.Expect("deaf");

        signal.Dispatch(1);
        signal.Dispatch(2);

        Assert.Equal([1, 1, 2], heard);
    }
}
