using Ardo.Data;
using Ardo.Ui;
using static Ardo.Options.GraphicsQualityOption;

namespace Ardo.Options;

/// <summary>The graphics page of the options window. Quality changes apply at once, all other options when the page is closed.</summary>
public sealed partial class OptionGraphicQuality : OptionRoot
{
    const int HELP = 900999253, FEVER = 900999254, MEMORY = 900999255;

    /// <summary>The graphics presets. The first toggle means "custom": the sliders match no preset.</summary>
    public UIToggleGroup m_presetToggleGroup = null!;

    /// <summary>Sliders with five steps each, in the order of <see cref="UserGraphicsOptionList.All"/>.</summary>
    public List<Slider> m_sliderGroups = [];

    /// <summary>Whose effects are shown, in the order of <see cref="EUserGraphicsEffectOptionType"/>.</summary>
    public List<UIToggleGroup> m_effectGroups = [];
    public UIToggleGroup m_shadowDisplayToggleGroup = null!, m_frameToggleGroup = null!, m_playerLimitCountToggleGroup = null!;
    public Button m_btnReset = null!;

    /// <summary>Whether the player has chosen the quality on this page, even if it is the same as before.</summary>
    bool m_bHasChosen;

    /// <summary>
    /// Types of zones with a setting of their own for whose effects are shown. TIMESPACE means dungeons, RAID means guild and territory wars, and ALL means all
    /// other zones. The names are used as preference keys.
    /// </summary>
    public enum EUserGraphicsEffectOptionType
    {
        BEGIN = 0,
        ALL = 1,
        COLOSSEUM = 2,
        TIMESPACE = 3,
        RAID = 4,
    }

    public override SystemOptionUI.eSYSTEM_OPTION Tab => SystemOptionUI.eSYSTEM_OPTION.eGraphic;

    static SystemOption Chosen => DataManager.Instance.Access<SystemOption>();

    static GraphicsQualityOption Model => GraphicsQualityOption.Instance;

    /// <summary>The options as the page shows them; options without a control keep their values.</summary>
    GraphicOption Shown => Chosen.GraphicOptionState with
    {
        SelectGraphicQa = LevelOf(Model.Option),
        GraphicsOptionData = Model.Option,
        SelectAllEffectState = StateOf(m_effectGroups[0]),
        SelectColosseumEffectState = StateOf(m_effectGroups[1]),
        SelectTimeSpaceEffectState = StateOf(m_effectGroups[2]),
        SelectRaidEffectState = StateOf(m_effectGroups[3]),
        SelectShadowState = StateOf(m_shadowDisplayToggleGroup),
        SelectTargetFrame = TargetFrameOptions[TabOf(m_frameToggleGroup)],
        SelectPlayerLimitCount = PlayerLimitCountOptions[TabOf(m_playerLimitCountToggleGroup)],
        SelectFeverOptimizationIndex = Ready.setting_optimization_fever.IndexOf(m_Optimization!),
        SelectMemoryOptimizationIndex = Ready.setting_optimization_memory.IndexOf(m_Optimization!),
    };

    public override void Initialize()
    {
        SetOption();
        m_presetToggleGroup.SetEvent(OnPresetChanged);
        for (int i = 0; i < m_sliderGroups.Count; i++)
        {
            int type = i;
            m_sliderGroups[i].Changed.Add(() => OnSliderChanged(type));
        }
        InitializeOptimization();
    }

    public override void SetOption()
    {
        GraphicOption kept = Chosen.GraphicOptionState;
        Model.ChangeOption(kept.GraphicsOptionData);
        OPTION_STATE[] effects = [kept.SelectAllEffectState, kept.SelectColosseumEffectState, kept.SelectTimeSpaceEffectState, kept.SelectRaidEffectState];
        for (int i = 0; i < m_effectGroups.Count; i++) Show(m_effectGroups[i], (int)effects[i]);
        Show(m_shadowDisplayToggleGroup, (int)kept.SelectShadowState);
        Show(m_frameToggleGroup, PlaceOf(TargetFrameOptions, kept.SelectTargetFrame));
        Show(m_playerLimitCountToggleGroup, PlaceOf(PlayerLimitCountOptions, kept.SelectPlayerLimitCount));
        m_bHasChosen = false;
        ShowQuality();
    }

    public bool CheckChangeOption() => Shown != Chosen.GraphicOptionState;

    public override void SaveOption()
    {
        // The automatic choice of the level ends only if the player has chosen the quality, not the shadows or the number of players.
        if (m_bHasChosen) AutoGraphicsLevel.End();
        if (CheckChangeOption()) Chosen.SetGraphicOption(Shown);
    }

    static OPTION_STATE StateOf(UIToggleGroup group) => (OPTION_STATE)TabOf(group);

    /// <summary>Updates sliders, presets and predefined settings from the current flags.</summary>
    void ShowQuality()
    {
        for (int i = 0; i < m_sliderGroups.Count; i++)
            m_sliderGroups[i].Value = UserGraphicsOptionList.All[i].StepOf(Model.Option) / (m_sliderGroups[i].Steps - 1f);
        Show(m_presetToggleGroup, LevelOf(Model.Option));
        ShowOptimization();
    }

    int StepOf(int type) => (int)MathF.Round(m_sliderGroups[type].Value * (m_sliderGroups[type].Steps - 1));

    void OnPresetChanged(int index, bool on)
    {
        // "Custom" changes nothing.
        if (!on || index == 0) return;
        // The window selects the current preset when it opens; that must not change anything.
        if (LevelOf(Model.Option) != index) Choose(index);
        ShowQuality();
    }

    /// <summary>Applies a preset but keeps the player's choice whether objects in front of the character become transparent.</summary>
    void Choose(int level)
    {
        m_bHasChosen = true;
        Model.ChangePresetOption(QualityOptions[level - 1] | (Model.Option & WORLD_PROP_ALPHA_BLEND_ENABLE));
    }

    void OnSliderChanged(int type)
    {
        UserGraphicsOptionList list = UserGraphicsOptionList.All[type];
        if (StepOf(type) == list.StepOf(Model.Option)) return;
        m_bHasChosen = true;
        list.Apply(Model, list.Values[StepOf(type)]);
        ShowQuality();
    }

    /// <summary>Restores all options of the page. The default level may be too high for the computer, so the automatic choice goes on from there.</summary>
    [Bound]
    void OnClickResetGraphics()
    {
        Chosen.SetGraphicOption(Chosen.GraphicOptionState.ReSet() with { SelectTargetFrame = AutoGraphicsLevel.FRAMES });
        AutoGraphicsLevel.Resume(GraphicOption.DefaultGraphicQa - 1);
        SetOption();
    }
}
