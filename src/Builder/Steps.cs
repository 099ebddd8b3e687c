using Ardo.Builder.Look;
using Ardo.Builder.World;

namespace Ardo.Builder;

/// <summary>Everything that the build makes; the steps run side by side, so none may read what another one writes.</summary>
public static class Steps
{
    public static IReadOnlyList<Step> All { get; } =
    [
        new AtlasStep(),
        new PeopleStep(),
        new ThingsStep(),
    ];
}
