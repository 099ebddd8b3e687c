namespace Ardo.Runs;

/// <summary>The run into which the player goes again by himself.</summary>
public interface IRunAutoRepeat : IFeatureService
{
    /// <summary>Leads him to it, once he is back; false when there is none, or he can't pay for it.</summary>
    bool Begin();
}
