namespace Ardo.Engine;

/// <summary>Allows templates to use this method as an event handler, as in "click=OnClose".</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class BoundAttribute : Attribute;
