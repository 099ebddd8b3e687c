/*
 * Opened by CollectionBookReward with the collection's reward steps and its current step index.
 * Set looks up the step list and calls Show twice, for the current step and the one after it, so
 * both halves follow the same rules. Nothing is kept between calls.
 */
using Ardo.Data;
using Ardo.Ui;
using rewardstep_meta;

namespace Ardo.Items;

/// <summary>Shows the stats that the current and the next step of a collection give.</summary>
public sealed class CollectionBookPopupUI : UIBase2D, IUIParam<CollectionBookPopupUI.Param>
{
    const int STEP = 900974970, LAST = 900974971, LEAST_LINES = 3;

    public CollectionAbility m_currentAbility = null!, m_nextAbility = null!;
    public Sprite m_sprIcon = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.CollectionBookPopup;

    public void Set(Param param)
    {
        m_sprIcon.SpriteName = param.SpriteName;
        if (MetaTable.Instance.Get<rewardstep_data>(param.RewardMetaId)?.Step_list is not { } steps) return;
        Show(m_currentAbility, steps, param.RewardStep, param.Type);
        Show(m_nextAbility, steps, param.RewardStep + 1, param.Type);
    }

    /// <summary>
    /// The step index counts from 0, the displayed number from 1. With four steps and index 3, the
    /// current half shows step 4, while the next half gets index 4, which is past the end, and
    /// shows the LAST text without stats.
    /// </summary>
    static void Show(CollectionAbility part, List<step_info> steps, int step, string type)
    {
        bool last = step >= steps.Count;
        int ability = last ? 0 : steps[step].Collection_ability_meta_id;
        part.m_lbStep.Text = last ? LocalizeText.Translation(LAST, type) : LocalizeText.Translation(STEP, type, step + 1);
        part.m_objEmpty.Active = ability == 0;
        List<StatLine> lines = [.. Stat.GetDicStatValue(ability).Select(value => new StatLine(value.Key, "", value.Value))];
        // Pads short lists with default lines: two stats get one blank row, four get none. Without
        // an ability there are no rows, only m_objEmpty.
        part.m_grid.Fill(ability == 0 ? [] : [.. lines, .. Enumerable.Repeat(default(StatLine), Math.Max(0, LEAST_LINES - lines.Count))]);
    }

    /// <summary>A step with its stats.</summary>
    public sealed class CollectionAbility
    {
        public Label m_lbStep = null!;
        public RowPool<StatLine> m_grid = null!;
        public Node m_objEmpty = null!;
    }

    public readonly record struct Param(int RewardMetaId, int RewardStep, string Type, string SpriteName);
}
