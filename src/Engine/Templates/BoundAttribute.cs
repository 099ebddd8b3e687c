namespace Ardo.Engine;

/// <summary>Lets a template name this method as the handler of an event ("click=OnClose").</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class BoundAttribute : Attribute;
