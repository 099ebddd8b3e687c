namespace Ardo.Engine;

/// <summary>Applies the clips of a track to the track's target.</summary>
public abstract class TimelineMixer
{
    /// <summary>The state of all clips of the track, in their order.</summary>
    public IReadOnlyList<TimelineInput> Inputs { get; internal set; } = [];

    /// <summary>The clip with the highest weight, the first one if several are equal; empty between clips.</summary>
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

    /// <summary>Called once a frame while the timeline plays.</summary>
    public abstract void ProcessFrame(float delta);

    public virtual void OnStopped()
    {
    }
}
