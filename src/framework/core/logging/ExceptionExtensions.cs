namespace Tavu.Core.ExtensionMethods;

public static class ExceptionExtensions
{
    /// <summary>The error, then what caused it, and so on.</summary>
    public static IEnumerable<Exception> InnerExceptionsAndSelf(this Exception? ex)
    {
        for (; ex != null; ex = ex.InnerException)
            yield return ex;
    }
}
