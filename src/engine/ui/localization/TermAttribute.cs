using System;

namespace Engine.Ui;

/// <summary>The authored text is a term: the content check tells when it has no translation.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class TermAttribute : Attribute;
