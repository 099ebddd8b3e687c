namespace Ardo.Runs;

/// <summary>Repeats a dungeon automatically.</summary>
public interface IRunAutoRepeat : IFeatureService
{
    /// <summary>
    /// Starts the next run after the player has returned from the last one. Returns false if nothing is to be repeated, or if he can't pay for it.
    /// </summary>
    bool Begin();
}
