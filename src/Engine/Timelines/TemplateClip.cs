namespace Ardo.Engine;

/// <summary>A clip whose values come from the timeline's file and don't change during playback.</summary>
public abstract class TemplateClip<T> : TimelineClip
    where T : TimelineBehaviour, new()
{
    public T template = new();

    public override TimelineBehaviour CreatePlayable() => template;
}
