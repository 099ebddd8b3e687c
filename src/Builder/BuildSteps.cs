/*
 * Creates the build's steps and checks, with the default arguments of their constructors, and
 * offers them as one fixed list; when a step runs follows from its own Phase.
 */
using Ardo.Builder.Checks;
using Ardo.Builder.Look;
using Ardo.Builder.Portraits;
using Ardo.Builder.Rows;
using Ardo.Builder.Sounds;
using Ardo.Builder.Texts;
using Ardo.Builder.World;

namespace Ardo.Builder;

/// <summary>All steps of the build. Steps of the same phase run in parallel.</summary>
public static class BuildSteps
{
    /// <summary>
    /// The list isn't sorted by phase: CodeSoundCheck (AssetChecks) stands before
    /// DisabledButtonCheck (QuickChecks). A step that reads another's output therefore needs a
    /// later Phase, not a later place here. The initializer runs once per process, so callers share
    /// the same instances.
    /// </summary>
    public static IReadOnlyList<BuildStep> All { get; } =
    [
        new AtlasStep(),
        new BackdropStep(),
        new SystemTextStep(),
        new PatchSoundStep(),
        new PeopleStep(),
        new PropsStep(),
        new DanceTableStep(),
        new SoundStep(),
        new PortraitStep(),
        new LoadingPictureStep(),
        new ScenePictureStep(),
        new WorldMapStep(),
        new TablesStep(),
        new TextStep(),
        new PlaceCheck(),
        new UnusedSettingCheck(),
        new UnreadFieldCheck(),
        new ReferenceCheck(),
        new LookupCheck(),
        new CodeTextCheck(),
        new CodeSoundCheck(),
        new ResultTextCheck(),
        new DisabledButtonCheck(),
        new BadgeCheck(),
        new MessageCheck(),
        new TemplateCheck(),
        new RawFileCheck(),
        new UnitsStep(),
        new FoesStep(),
        new PlacesStep(),
        new ZoneRowsStep(),
        new EffectsStep(),
        new ConditionMatcapStep(),
        new RootMotionStep(),
    ];
}
