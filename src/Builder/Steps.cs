/*
 * Creates the step objects of the build, one of each class, in a single list. What a step reads
 * and when it runs is told by the step itself, through overrides such as Sources and Phase in
 * SystemTextStep, so a class that isn't listed here has no part in All.
 */
using Ardo.Builder.Checks;
using Ardo.Builder.Look;
using Ardo.Builder.Portraits;
using Ardo.Builder.Rows;
using Ardo.Builder.Sounds;
using Ardo.Builder.Texts;
using Ardo.Builder.World;

namespace Ardo.Builder;

/// <summary>Everything that the build makes; steps of the same turn run side by side.</summary>
public static class Steps
{
    /// <summary>
    /// Filled once, when the type is initialised, so that each reader gets the same step objects.
    /// </summary>
    public static IReadOnlyList<Step> All { get; } =
    [
        new AtlasStep(),
        new ValleyStep(),
        new SystemTextStep(),
        new PatchSoundStep(),
        new PeopleStep(),
        new ThingsStep(),
        new DanceStep(),
        new SoundStep(),
        new PortraitStep(),
        new PosterStep(),
        new ScenePictureStep(),
        new CoastStep(),
        new RowsStep(),
        new TextStep(),
        new PlaceCheck(),
        new RecipeCheck(),
        new ContentCheck(),
        new LookupCheck(),
        new CodeTextCheck(),
        new CodeSoundCheck(),
        new RefusalCheck(),
        new GreyCheck(),
        new DotCheck(),
        new MessageCheck(),
        new TemplateCheck(),
        new FileCheck(),
        new UnitsStep(),
        new FoesStep(),
        new PlacesStep(),
        new ZonesStep(),
        new EffectsStep(),
        new ConditionsStep(),
        new TravelStep(),
    ];
}
