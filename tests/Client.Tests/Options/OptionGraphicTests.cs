/*
 * Works the graphics page and checks three things against each other: the controls, the flags in
 * the shared GraphicsQualityOption (Model) and the settings in SystemOption (Kept). Choices on the
 * page change Model at once, while Kept and the frame rate are checked after Close. The later
 * tests let AutoGraphicsLevel.Apply compete with the player: it may change the level until one has
 * been chosen on the page, and again after a reset. Open and Close surround each visit, and tests
 * without a stored level first delete GRAPHICS_KEY.
 */
using Ardo.Data;
using Ardo.Ui;
using static Ardo.Options.GraphicsQualityOption;

namespace Ardo.Options;

/// <summary>The graphics page of the options, and the quality levels behind it.</summary>
public class OptionGraphicTests : GameHost
{
    public OptionGraphicTests()
        : base(patched: true) => Step();

    static SystemOption Kept => DataManager.Instance.Access<SystemOption>();

    static GraphicsQualityOption Model => GraphicsQualityOption.Instance;

    [Fact]
    public void SlidersAndLevelsAreOneChoice()
    {
        Kept.SetGraphicOption(Kept.GraphicOptionState.ReSet());
        OptionGraphicQuality page = Open();
        // The preset toggles are one ahead of QualityOptions: index 4 marks QualityOptions[3],
        // where each slider stands at step 3. Index 0 is marked when the sliders match no level.
        Assert.Equal((4, "3 3 3 3 3", false), (page.m_presetToggleGroup.SelectedIndex, Steps(page), page.CheckChangeOption()));

        page.m_sliderGroups[4].Value = 1;
        Assert.Equal((0, true), (page.m_presetToggleGroup.SelectedIndex, page.CheckChangeOption()));
        // Back at .75, which is step 3, the sliders match the level again, so its toggle returns
        // and no change is left to save.
        page.m_sliderGroups[4].Value = .75f;
        Assert.Equal((4, false), (page.m_presetToggleGroup.SelectedIndex, page.CheckChangeOption()));

        page.m_presetToggleGroup.Check(1);
        Assert.Equal(("0 0 0 0 0", QualityOptions[0]), (Steps(page), Model.Option));
        // The second slider at .5 is step 2. Starting from the lowest level, that leaves the 1600
        // resolution flag as the whole value of the option.
        page.m_sliderGroups[1].Value = .5f;
        Assert.Equal(FIXED_SCREEN_RESOLUTION_1600, Model.Option);
        Assert.Equal(1600, PictureQuality.LargestSize.X);
        page.m_frameToggleGroup.Check(3);
        Close();

        Assert.Equal((FIXED_SCREEN_RESOLUTION_1600, 60, 60),
            (Kept.GraphicOptionState.GraphicsOptionData, Kept.GraphicOptionState.SelectTargetFrame, Clock.FrameRate));
        // A second SystemOption has only the stored settings to read, so equality proves that
        // everything was saved.
        SystemOption later = new();
        later.Initialize();
        Assert.Equal(Kept.GraphicOptionState, later.GraphicOptionState);
    }

    /// <summary>
    /// The third device has more shaders, processors and memory than the second, but also about 4.3
    /// million pixels against 0.9 million, and gets the lower preset. A large screen thus counts
    /// against a device.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 45, 8, 3072, EGraphicsOptionPreset.QUALITY_HIGH)]
    [InlineData(1280, 720, 30, 4, 256, EGraphicsOptionPreset.QUALITY_MIDDLE)]
    [InlineData(2960, 1440, 50, 8, 1024, EGraphicsOptionPreset.QUALITY_LOW)]
    public void ADeviceHasAPreset(int width, int height, int shaders, int processors, int memory, EGraphicsOptionPreset preset) =>
        Assert.Equal((long)preset, PresetFor(width, height, shaders, processors, memory));

    [Fact]
    public void AReadyChoiceIsTakenByAClickOnly()
    {
        Kept.SetGraphicOption(Kept.GraphicOptionState.ReSet());
        ConfigManager.Instance.LoadConfig();
        ConfigManager.SettingOption ready = ConfigManager.Instance.config.setting_optimization.setting_optimization_fever[1];
        OptionGraphicQuality page = Open();
        // Index -1 means that no ready choice is marked. Opening the page must neither mark one
        // nor apply its settings.
        Assert.Equal((-1, QualityOptions[3]), (page.m_feverOptimizationToggleGroup.SelectedIndex, Model.Option));

        page.m_feverOptimizationToggleGroup.Check(1);
        // The graphics list of a ready choice holds slider steps from 0 to 4, in the order of the
        // sliders.
        Assert.Equal(string.Join(' ', ready.graphics), Steps(page));
        Close();
        Assert.Equal((OPTION_STATE.eMyOn, 30, 1), (Kept.UseShadow, Clock.FrameRate, Kept.GraphicOptionState.SelectFeverOptimizationIndex));

        page = Open();
        Assert.Equal((1, false), (page.m_feverOptimizationToggleGroup.SelectedIndex, page.CheckChangeOption()));
        // A ready choice stays marked only while its settings are in force. Changing the shadows
        // removes the mark but leaves the sliders where the choice has put them.
        page.m_shadowDisplayToggleGroup.Check(2);
        Assert.Equal(-1, page.m_feverOptimizationToggleGroup.SelectedIndex);
        Assert.Equal(string.Join(' ', ready.graphics), Steps(page));
    }

    /// <summary>On a computer with low settings, "Reduce heat" raises none of them. Trees don't hide the character afterwards, either.</summary>
    [Fact]
    public void AReadyChoiceMakesNothingHeavier()
    {
        Kept.SetGraphicOption(Kept.GraphicOptionState.ReSet() with { GraphicsOptionData = QualityOptions[0] | WORLD_PROP_ALPHA_BLEND_ENABLE });
        ConfigManager.Instance.LoadConfig();
        OptionGraphicQuality page = Open();
        page.m_feverOptimizationToggleGroup.Check(0);
        Assert.Equal((0, QualityOptions[0] | WORLD_PROP_ALPHA_BLEND_ENABLE), (page.m_feverOptimizationToggleGroup.SelectedIndex, Model.Option));
        page.m_memoryOptimizationToggleGroup.Check(0); // the settings still aren't those of the first choice
        Assert.Equal(QualityOptions[0] | WORLD_PROP_ALPHA_BLEND_ENABLE, Model.Option);
        Close();
        Assert.Equal(10, Kept.GraphicOptionState.SelectPlayerLimitCount);
    }

    /// <summary>"Reduce heat" changes more than the quality, and "Restore defaults" undoes all of it.</summary>
    [Fact]
    public void TheDefaultsUndoAReadyChoice()
    {
        Kept.SetGraphicOption(Kept.GraphicOptionState.ReSet() with { SelectTargetFrame = AutoGraphicsLevel.FRAMES });
        // ReSet alone gives plain QualityOptions[3], but the reset button also leaves the alpha
        // blending flag on, so the expected state adds it.
        GraphicOption fresh = Kept.GraphicOptionState with { GraphicsOptionData = QualityOptions[3] | WORLD_PROP_ALPHA_BLEND_ENABLE };
        ConfigManager.Instance.LoadConfig();
        Open().m_feverOptimizationToggleGroup.Check(1);
        Close();
        Assert.Equal((OPTION_STATE.eMyOn, 30), (Kept.UseAllEffect, Clock.FrameRate));
        Open().m_btnReset.OnClick();
        Close();
        Assert.Equal((fresh, AutoGraphicsLevel.FRAMES), (Kept.GraphicOptionState, Clock.FrameRate));
    }

    /// <summary>Each slider changes only its own flags.</summary>
    [Fact]
    public void EachSliderLeavesTheOthersAlone()
    {
        foreach (UserGraphicsOptionList list in UserGraphicsOptionList.All)
        {
            // Each list starts from level 3, where all sliders stand at step 3. Any other list
            // that no longer reports 3 has had its flags overwritten.
            Model.ChangeOption(QualityOptions[3]);
            for (int step = 0; step < list.Values.Length; step++)
            {
                list.Apply(Model, list.Values[step]);
                Assert.Equal(step, list.StepOf(Model.Option));
                Assert.All(UserGraphicsOptionList.All.Where(other => other != list), other => Assert.Equal(3, other.StepOf(Model.Option)));
            }
        }
        Model.ChangeOption(QualityOptions[3]);
        // Switching off the 1920 flag must leave the value of level 3 exactly as it was.
        Model.EnableOption(FIXED_SCREEN_RESOLUTION_1920, enable: false);
        Assert.Equal(QualityOptions[3], Model.Option);
    }

    /// <summary>The automatic quality level depends on the computer, until the player chooses a level.</summary>
    [Fact]
    public void TheMachineDecidesUntilItsPlayerChooses()
    {
        Preferences.Delete(SystemOption.GRAPHICS_KEY);
        AutoGraphicsLevel.Initialize(hasGraphicsCard: true);
        Kept.Initialize();
        // With a graphics card and no stored level, the start is the highest level, 4. It is
        // compared without an extra flag, while the lower levels below are expected with the alpha
        // blending flag added.
        Assert.Equal((QualityOptions[4], AutoGraphicsLevel.FRAMES), (Model.Option, Clock.FrameRate));
        AutoGraphicsLevel.Apply(3, held: 4);
        Assert.Equal(QualityOptions[3] | WORLD_PROP_ALPHA_BLEND_ENABLE, Model.Option);
        Open();
        Close(); // opening the page doesn't count as choosing a level
        AutoGraphicsLevel.Apply(2, held: 4);
        Assert.Equal(QualityOptions[2] | WORLD_PROP_ALPHA_BLEND_ENABLE, Model.Option);
        Open().m_shadowDisplayToggleGroup.Check(1);
        Close(); // changing the shadows doesn't count as choosing a level, either
        AutoGraphicsLevel.Apply(1, held: 4);
        Assert.Equal((QualityOptions[1] | WORLD_PROP_ALPHA_BLEND_ENABLE, OPTION_STATE.eMyOn), (Model.Option, Kept.UseShadow));
        // Toggle 3 is QualityOptions[2]. From here on it is the player's choice, so neither
        // Apply(1) nor a new start may replace it.
        Open().m_presetToggleGroup.Check(3);
        Close();
        AutoGraphicsLevel.Apply(1, held: 4);
        AutoGraphicsLevel.Initialize(hasGraphicsCard: true);
        Kept.Initialize();
        Assert.Equal(QualityOptions[2] | WORLD_PROP_ALPHA_BLEND_ENABLE, Model.Option);
        Open().m_btnReset.OnClick();
        // The reset shows level 3 at once, before the page is closed.
        Assert.Equal(QualityOptions[3] | WORLD_PROP_ALPHA_BLEND_ENABLE, Model.Option);
        Close(); // after a reset the computer decides again
        AutoGraphicsLevel.Apply(1, held: 4);
        Assert.Equal(QualityOptions[1] | WORLD_PROP_ALPHA_BLEND_ENABLE, Model.Option);
    }

    /// <summary>The marked level can't be chosen again, so whoever wants to keep it chooses another one and returns.</summary>
    [Fact]
    public void TheLevelThatTheMachineHasChosenCanBeKept()
    {
        Preferences.Delete(SystemOption.GRAPHICS_KEY);
        AutoGraphicsLevel.Initialize(hasGraphicsCard: true);
        Kept.Initialize();
        OptionGraphicQuality page = Open();
        page.m_presetToggleGroup.Check(1);
        // Toggle 5 is QualityOptions[4], the level that was in force before. Going away and back
        // turns it into a choice, so the Apply(1) that follows has no effect.
        page.m_presetToggleGroup.Check(5);
        Close();
        AutoGraphicsLevel.Apply(1, held: 1);
        Assert.Equal(QualityOptions[4], Model.Option);
    }

    /// <summary>
    /// Sliders run from 0 to 1 in quarters, so .75 becomes 3. Rounding removes small floating-point
    /// errors before the steps are compared as text.
    /// </summary>
    static string Steps(OptionGraphicQuality page) => string.Join(' ', page.m_sliderGroups.Select(slider => MathF.Round(slider.Value * 4)));

    OptionGraphicQuality Open()
    {
        UIManager.Instance!.Open<SystemOptionUI, SystemOptionUI.SystemOptionUIParam>(eUI_TYPE.OptionMain, new(SystemOptionUI.eSYSTEM_OPTION.eGraphic));
        Step();
        Step();
        // The page is found by its type among the pages of the window, so there must be exactly
        // one.
        return UIManager.Instance.Get<SystemOptionUI>(eUI_TYPE.OptionMain)!.m_listOption.OfType<OptionGraphicQuality>().Single();
    }

    void Close()
    {
        UIManager.Instance!.Close(eUI_TYPE.OptionMain, bImmediate: true, bDestroy: true);
        Step();
    }
}
