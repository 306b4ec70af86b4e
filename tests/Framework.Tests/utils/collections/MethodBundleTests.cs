/*
 * Checks that a lookup by interface creates the implementation if there is exactly one, and
 * otherwise logs an error and returns false.
 */
using Xunit;

namespace Larkmere.Tests.Utils;

public class MethodBundleTests : HostFixture
{
    public interface IOneOfAKind;
    public interface ICrowded;
    public interface IEmpty;
    /// <summary>
    /// Abstract, so it does not count as a second implementation beside Only.
    /// </summary>
    public abstract class Unfinished : IOneOfAKind;
    public class Only : Unfinished;
    public class First : ICrowded;
    public class Second : ICrowded;

    [Fact]
    public void Only_a_single_implementation_is_made()
    {
        Assert.True(GenericTypeUtils.TryGetGenericMethodBundle<IOneOfAKind>(out var bundle));
        Assert.IsType<Only>(bundle);

        Host.Expect("There are multiple implementations of ICrowded, this is not allowed!");
        Host.Expect("No implementation of IEmpty found!");
        Assert.False(GenericTypeUtils.TryGetGenericMethodBundle<ICrowded>(out _));
        Assert.False(GenericTypeUtils.TryGetGenericMethodBundle<IEmpty>(out _));
        // One message for each failure, and none for the success.
        Assert.Equal(2, Host.Log.Count);
    }
}
