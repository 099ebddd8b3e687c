using zone_meta;

namespace Ardo.Runs;

/// <summary>The kinds of runs (dungeons, matches, mini-games) that a feature provides.</summary>
public interface IRunKinds : IFeatureService
{
    /// <summary>Returns the kind of run that takes place in a zone; null if there is none, or if it belongs to another feature.</summary>
    RunKind? Of(zone_data zone);
}
