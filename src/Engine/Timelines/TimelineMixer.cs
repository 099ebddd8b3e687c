namespace Ardo.Engine;

/// <summary>Turns the clips of one track into what happens to the track's target.</summary>
public abstract class TimelineMixer
{
    /// <summary>All clips of the track in their order.</summary>
    public IReadOnlyList<TimelineInput> Inputs { get; internal set; } = [];

    /// <summary>The clip that counts most now, of equal ones the first; none between clips.</summary>
    public TimelineInput Heaviest
    {
        get
        {
            TimelineInput heaviest = default;
            for (int i = 0; i < Inputs.Count; i++)
                if (Inputs[i].Weight > heaviest.Weight)
                    heaviest = Inputs[i];
            return heaviest;
        }
    }

    public EngineObject? Target { get; internal set; }

    public virtual void OnStarted()
    {
    }

    /// <summary>Once a frame while the timeline plays.</summary>
    public abstract void ProcessFrame(float delta);

    public virtual void OnStopped()
    {
    }
}
