using Ardo.Auto;
using Ardo.Items;
using Ardo.Net;
using Ardo.Quests;
using ardo_msg_area;
using npc_meta;

namespace Ardo.Dialogue;

/// <summary>Handles the server's responses when the player talks to an NPC.</summary>
sealed class TalkReceiver : FeatureReceiver
{
    const int VISIT_GIFT = 900980125, VISIT_BLESSING = 900985631, MARIBEL = 20116, WARES = 77992, CRAFT = 77993, TASKS = 77994, READY = 77995;

    static void Talk(int unit, Action? heard = null) => DialogManager.Instance?.SetNpcDialog(unit, heard, [.. AnswersTo(unit)]);

    /// <summary>
    /// Returns the answers for an NPC: its crafting service, its shop, guild quests, and the part of the story that can begin there. During automatic quests
    /// there are none, so that the dialogue ends by itself.
    /// </summary>
    static IEnumerable<TalkAnswer> AnswersTo(int unit, bool handsOutTasks = false)
    {
        if (AutoPlayManager.Instance.IsAutoQuest()) yield break;
        if (UpgradeNpcs.ActionAfterTalk(unit) is { } craft) yield return new(Data.LocalizeText.Translation(CRAFT), craft);
        if (StoreNpcs.ActionAfterTalk(unit) is { } wares) yield return new(Data.LocalizeText.Translation(WARES), wares);
        if (handsOutTasks)
            yield return new(Data.LocalizeText.Translation(TASKS),
                static () => Ui.UIManager.Instance?.Open(Ui.eUI_TYPE.GuildMasterQuest, default(Ui.UIEmptyParam)));
        if (World.UnitManager.Instance?.GetUnit(unit) is { } npc && QuestRetry.At(npc) is { } story)
            yield return new(Data.LocalizeText.Translation(READY), () => QuestManager.OpenQuestRunAsk(story));
    }

    void sa_talk_npc_normal(sa_talk_npc_normal answer) => Talk(answer.Unit_instant_id);

    /// <summary>Opens the NPC's shop. NPCs without a shop start a dialogue.</summary>
    void sa_talk_npc_open_store(sa_talk_npc_open_store answer)
    {
        if (answer is { Type: NpcType_e.GuildQuestMaster, Is_master: true })
            DialogManager.Instance?.SetNpcDialog(answer.Unit_instant_id, null, [.. AnswersTo(answer.Unit_instant_id, handsOutTasks: true)]);
        else if (answer.Type is NpcType_e.Normal or NpcType_e.GuildQuestMaster) Talk(answer.Unit_instant_id);
        else StoreNpcs.Open(answer.Type);
    }

    /// <summary>Opens the window with Maribel's event quests, or starts a normal dialogue with her while the event is locked.</summary>
    void sa_talk_npc_open_quest(sa_talk_npc_open_quest answer)
    {
        if (Menus.ContentsOpenManager.Instance.IsOpenContentsFromUIType(ardo_define.DisplayUIType_e.MaribelQuest))
        {
            if (!Ui.UIManager.CanOpen(Ui.eUI_TYPE.QuestEvent)) return;
            Ui.UIManager.Instance?.Close(Ui.eUI_TYPE.QuestEventPopup);
            Ui.UIManager.Instance?.Open<EventQuestUI, EventQuestUI.eUIType>(Ui.eUI_TYPE.QuestEvent, EventQuestUI.eUIType.MainUI);
        }
        else if (World.UnitManager.Instance?.GetUnitByUnitMetaID(MARIBEL) is { } maribel) Talk(maribel.p_UnitData.InstantID);
    }

    void sa_talk_npc_event(sa_talk_npc_event answer)
    {
        if (answer.Unit_instant_id <= 0)
        {
            Debug.LogError("Receiver.Event::sa_talk_npc_event // message.Unit_instant_id <= 0");
            return;
        }
        int person = World.UnitManager.Instance?.GetUnit(answer.Unit_instant_id)?.p_UnitData.UnitMetaData.Meta_id ?? 0;
        Talk(answer.Unit_instant_id, () =>
        {
            if (Data.AccessReward.NoteVisit(person) is { } visited && (visited.Reward_meta_id != 0 || visited.Buff_meta_id != 0))
                // A quest dialogue may follow next; the notice is then shown again after it.
                Ui.InGameNoticeUI.ShowNotice(new()
                {
                    NoticeType = Ui.InGameNoticeUI.eNOTICE_TYPE.Game,
                    Notice1 = Data.LocalizeText.Translation(visited.Reward_meta_id != 0 ? VISIT_GIFT : VISIT_BLESSING),
                });
        });
    }
}
