/*
 * Callback types that test a value, weigh it or take it from a wrapper.
 */
namespace Tavu.Utils.Helpers.Random;

public delegate bool ValueFilter<in T>(T value);
public delegate float WeightGetter<in T>(T value);
public delegate T ValueGetter<in TWrapper, out T>(TWrapper wrapper);
