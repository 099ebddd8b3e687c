namespace Ardo.Engine;

/// <summary>A clip whose values stay as the timeline's file has them.</summary>
public abstract class TemplateClip<T> : TimelineClip
    where T : TimelineBehaviour, new()
{
    public T template = new();

    public override TimelineBehaviour CreatePlayable() => template;
}
