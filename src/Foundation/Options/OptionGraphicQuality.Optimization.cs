using Ardo.Data;
using Ardo.Ui;
using static Ardo.Wire.GameConstants;

namespace Ardo.Options;

// Predefined settings from the game's configuration: for devices that get hot and for those with little memory.
public sealed partial class OptionGraphicQuality
{
    public UIToggleGroup m_feverOptimizationToggleGroup = null!, m_memoryOptimizationToggleGroup = null!;
    public Button m_btnFeverOptimization = null!, m_btnMemoryOptimization = null!;

    /// <summary>The predefined setting that matches the page's controls; null for none.</summary>
    SettingOption? m_Optimization;

    static SettingOptimization Ready => ConfigManager.Instance.config.setting_optimization;

    static void Explain(int title) => MsgBoxUI.Show(LocalizeText.Translation(title), LocalizeText.Translation(HELP));

    void InitializeOptimization()
    {
        m_feverOptimizationToggleGroup.SetEvent(
            (index, on) => OnOptimizationChanged(m_feverOptimizationToggleGroup, Ready.setting_optimization_fever, index, on));
        m_memoryOptimizationToggleGroup.SetEvent(
            (index, on) => OnOptimizationChanged(m_memoryOptimizationToggleGroup, Ready.setting_optimization_memory, index, on));
        foreach (UIToggleGroup group in (UIToggleGroup[])[m_effectGroups[0], m_shadowDisplayToggleGroup, m_frameToggleGroup, m_playerLimitCountToggleGroup])
            group.SetEvent((_, on) => ShowOptimization(on));
        m_btnFeverOptimization.Clicked.Add(() => Explain(FEVER));
        m_btnMemoryOptimization.Clicked.Add(() => Explain(MEMORY));
    }

    /// <summary>Selects the predefined setting that matches the page's controls, without changing any option.</summary>
    void ShowOptimization(bool changed = true)
    {
        if (!changed) return;
        int fever = Ready.setting_optimization_fever.FindIndex(Fits);
        int memory = fever >= 0 ? -1 : Ready.setting_optimization_memory.FindIndex(Fits);
        // A chosen setting stays marked, even if it doesn't match because some of the player's own options were lower.
        GraphicOption kept = Chosen.GraphicOptionState;
        if (fever < 0 && memory < 0 && !m_bHasChosen && kept == Shown with
            {
                SelectFeverOptimizationIndex = kept.SelectFeverOptimizationIndex, SelectMemoryOptimizationIndex = kept.SelectMemoryOptimizationIndex,
            })
            (fever, memory) = (kept.SelectFeverOptimizationIndex, kept.SelectMemoryOptimizationIndex);
        m_Optimization = Ready.setting_optimization_fever.ElementAtOrDefault(fever) ?? Ready.setting_optimization_memory.ElementAtOrDefault(memory);
        Show(m_feverOptimizationToggleGroup, fever);
        Show(m_memoryOptimizationToggleGroup, memory);
    }

    /// <summary>Whether the controls match a predefined setting. The slider steps are compared as a set, without their order.</summary>
    bool Fits(SettingOption ready) =>
        new HashSet<int>(ready.graphics).SetEquals(Enumerable.Range(0, m_sliderGroups.Count).Select(StepOf))
            && (ready.display_effect, ready.display_shadow) == (TabOf(m_effectGroups[0]), TabOf(m_shadowDisplayToggleGroup))
            && (ready.frame_settings_aos, ready.show_other_players) == (TabOf(m_frameToggleGroup), TabOf(m_playerLimitCountToggleGroup));

    /// <summary>Applies a predefined setting. It only lowers the player's own options, but can raise those of another predefined setting.</summary>
    void OnOptimizationChanged(UIToggleGroup group, List<SettingOption> list, int index, bool on)
    {
        if (!on || list.ElementAtOrDefault(index) is not { } ready || ready == m_Optimization) return;
        m_bHasChosen = true;
        bool isOwn = m_Optimization is null || !Fits(m_Optimization);
        int Lower(int now, int wanted) => isOwn ? Math.Min(now, wanted) : wanted;
        Show(m_effectGroups[0], Lower(TabOf(m_effectGroups[0]), ready.display_effect));
        Show(m_shadowDisplayToggleGroup, Lower(TabOf(m_shadowDisplayToggleGroup), ready.display_shadow));
        Show(m_frameToggleGroup, Lower(TabOf(m_frameToggleGroup), ready.frame_settings_aos));
        Show(m_playerLimitCountToggleGroup, Lower(TabOf(m_playerLimitCountToggleGroup), ready.show_other_players));
        foreach ((UserGraphicsOptionList quality, int step) in UserGraphicsOptionList.All.Zip(ready.graphics))
            quality.Apply(Model, quality.Values[Math.Clamp(Lower(quality.StepOf(Model.Option), step), 0, quality.Values.Length - 1)]);
        ShowQuality();
        if (m_Optimization is not null) return;
        // Some options are still lower, so the controls match no predefined setting. The player's choice is shown nevertheless.
        m_Optimization = ready;
        Show(group, index);
    }
}
