/*
 * Chooses one ActiveStack objective and animates its bar. A repeated search selects the nearest
 * one, and a progress message can select one at once; both go through Show, which stores the
 * objective and its quest for Update to draw. When the quest's end message arrives, the finishing
 * effect plays, and m_bCompleteEffect blocks both ways of selecting until it is over.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using gimmick_meta;
using unit_meta;

namespace Ardo.Quests;

/// <summary>Shows the progress of a quest objective that is completed gradually, while the player is near it.</summary>
public sealed class ActiveStackUI : Component
{
    const float LOOK = 1, NEAR = 10, LAST = 0.6f;

    public Node m_objRoot = null!, m_objCompleteFx = null!;
    public Label m_lbTitle = null!, m_lbValue = null!;
    public Bar m_pbBar = null!;

    readonly MessageSubscriptions m_messages = new();

    /// <summary>The objective on display and its quest.</summary>
    Quest.StateInfo? m_shown;
    int m_nQuestMetaId;

    bool m_bCompleteEffect;

    protected override void OnCreated()
    {
        m_objRoot.Active = m_objCompleteFx.Active = false;
        m_messages
            .On<Message.QuestActiveStackEnd>(message =>
            {
                if (message.nQuestMetaId == m_nQuestMetaId) OnQuestActiveStackEnd();
            })
            .On<Message.ActiveStackProgressBar>(message => OnActiveStackProgressBar(message.QuestMetaId));
        Every(LOOK, UpdateListDist);
    }

    protected override void OnDestroyed() => m_messages.Release();

    /// <summary>Updates the bar, which is hidden while a boss's health bar takes its place.</summary>
    protected override void Update()
    {
        // A missing UIManager gives null, which counts here as no boss bar.
        m_objRoot.Active = m_shown is not null && UIManager.Instance?.IsOpenUI(eUI_TYPE.BossHp) != true;
        if (m_shown is not { } aim) return;
        float value = aim.ObjectCount < 1 ? 0 : (float)aim.Count / aim.ObjectCount;
        // Covers a fifth of the remaining way at each update: from 0 towards 0.5 the bar goes to
        // 0.1, then to 0.18. Within 0.01 it jumps to the target, which the easing alone would only
        // approach.
        m_pbBar.Value = Math.Abs(m_pbBar.Value - value) < 0.01f ? value : m_pbBar.Value + ((value - m_pbBar.Value) / 5);
        // Shows the real progress, not the eased bar, and cuts the fraction: 2 of 3 gives 66%.
        m_lbValue.Text = $"{(int)(value * 100)}%";
    }

    /// <summary>Selects the nearest objective.</summary>
    void UpdateListDist()
    {
        // A finished quest may no longer pass the search below, which would take the bar away
        // during its effect.
        if (m_bCompleteEffect) return;
        // Without an objective in reach, FirstOrDefault gives null and quest 0, and Show then
        // clears the display.
        int here = DataManager.Instance.Access<Data.World>().ZoneMetaID;
        (Quest.StateInfo? next, int quest) = DataManager.Instance.Access<Quest>().GetInfoIter().OfType<Quest.QuestElement>()
            .Where(quest => quest.IsAbleQuest && QuestManager.IsProgress(quest.MetaId))
            .SelectMany(quest => quest.StateCollect, (quest, aim) => (Aim: aim, Quest: quest.MetaId))
            .Where(held => held.Aim.Category == QuestCategory_e.ActiveStack)
            .Select(held => (held.Aim, held.Quest, Away: DistanceTo(here, held.Aim.ObjectMetaId))).Where(held => held.Away <= NEAR)
            .OrderBy(held => held.Away).Select(held => ((Quest.StateInfo?)held.Aim, held.Quest)).FirstOrDefault();
        Show(next, quest);
    }

    /// <summary>Shows the objective on which the player has begun to work.</summary>
    void OnActiveStackProgressBar(int nQuestMetaId)
    {
        // Distance plays no part here, so the next search may replace this choice.
        if (!m_bCompleteEffect && DataManager.Instance.Access<Quest>().GetQuestInfo(nQuestMetaId)?.StateCollect
            .FirstOrDefault(state => state.Category == QuestCategory_e.ActiveStack) is { } aim) Show(aim, nQuestMetaId);
    }

    void Show(Quest.StateInfo? next, int quest)
    {
        // Only for a change of objective: the bar then starts at the new one's progress instead of
        // sliding there from the old one's. Doing this at each search would cut the easing short.
        if (next != m_shown && next is not null)
        {
            if (MetaTable.Instance.Get<gimmick_data>(MetaTable.Instance.Get<unit_data>(next.ObjectMetaId)?.Unit_ex_meta_id ?? 0) is { } row)
                m_lbTitle.Text = row.Casting_string ?? "";
            m_pbBar.Value = next.ObjectCount < 1 ? 0 : (float)next.Count / next.ObjectCount;
        }
        (m_shown, m_nQuestMetaId) = (next, quest);
    }

    /// <summary>Returns the distance to the nearest place of these objects, whether they can be used at the moment or not.</summary>
    static float DistanceTo(int zone, int unit) => DataManager.Instance.Access<Data.World>().GetMapSpawnerList(zone).Where(home => home.Unit_meta_id == unit)
        .Select(home => QuestArrow.DistanceTo(home.Place) ?? float.MaxValue).DefaultIfEmpty(float.MaxValue).Min();

    void OnQuestActiveStackEnd()
    {
        // An end at 4 of 5 changes nothing, and a second end during the effect doesn't start it
        // again.
        if (m_shown is not { } aim || aim.Count < aim.ObjectCount || m_bCompleteEffect) return;
        m_bCompleteEffect = m_objCompleteFx.Active = true;
        After(LAST, () =>
        {
            m_bCompleteEffect = m_objCompleteFx.Active = false;
            // Update hides the bar from now on, until an objective is selected again.
            m_shown = null;
        });
    }
}
