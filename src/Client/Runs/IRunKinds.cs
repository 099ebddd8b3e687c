using zone_meta;

namespace Ardo.Runs;

/// <summary>The kinds of runs that a feature brings along.</summary>
public interface IRunKinds : IFeatureService
{
    /// <summary>None where another feature's are played, or one only lives.</summary>
    RunKind? Of(zone_data zone);
}
