using Ardo.Realm.Accounts;
using Ardo.Realm.Quests;
using Ardo.Realm.Rules;
using Ardo.Realm.World;
using ardo_define;
using ardo_msg_area;
using ardo_msg_event;
using ardo_msg_quest;
using quest_meta;
using zone_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>What the player does in the world for quests: deeds of all kinds, journeys, talks, and things that are handed over.</summary>
sealed class QuestWorkScreen(RandomPlayer player) : ScreenPart(player)
{
    static readonly int[] s_levels = [5, 12, 19, 25, 50];

    /// <summary>The item for which an NPC has asked last; 0 for none.</summary>
    int m_wanted;
    int m_zone;

    public override IEnumerable<Deed> Deeds =>
    [
        new(25, Progress),
        new(3, () => Talk(Row(Player.Part<QuestScreen>().PickQuest()))),
        new(4, () => Row(Player.Part<QuestScreen>().PickQuest(quest => Row(quest.Id)?.Give_npc_meta_id != 0)) is not { } delivery ? null
            : m_zone == delivery.Zone_meta_id ? Talk(delivery) : Travel(delivery.Zone_meta_id)),
        new(3, () => Travel(Log.Pick(Play.Game.Data.Rows<zone_data>().Values.OrderBy(zone => zone.Meta_id).Where(IsOpen))!.Meta_id)),
        new(1, () => Do("gains a level", avatar => Rewards.Give(avatar,
            [new(RewardType_e.exp, (int)(Play.Game.Data.Find<characterlevel_meta.characterlevel_data>(avatar.Character.Level)?.MaxExp ?? 0))], Play.Game))),
        new(m_wanted == 0 ? 0 : 10, HandOver),
        new(2, () => Row(Player.Part<QuestScreen>().PickQuest()) is { Begin_dialog_group: not 0 and var talk } row
            ? new cn_event_npc_dialogue_stop { Dialogue_group = talk, Warp_condition = row.Accept_warp ? row.Meta_id : 0 } : null),
    ];

    /// <summary>Lets the characters begin at any level.</summary>
    public override void Prepare(Character character) => character.Level = Log.Pick(s_levels);

    public override void Enter(CharacterInfo2 self) =>
        m_zone = Play.Game.Read(() => Play.Game.PlayerOf(Player.Character)?.Avatar?.Zone.Row.Meta_id ?? 0);

    public override void Leave() => m_wanted = 0;

    public override void Take(Record message)
    {
        if (message is sn_quest_give_popup question)
            m_wanted = question.Give_item_meta_id1;
        else if (message is sa_quest_item_give)
            m_wanted = 0;
    }

    quest_data? Row(int quest) => Play.Game.Data.Find<quest_data>(quest);

    /// <summary>Counts something for one of the quests, as if the player had done it.</summary>
    Record? Progress()
    {
        if (Row(Player.Part<QuestScreen>().PickQuest()) is not { } row)
            return null;
        bool isWhole = !Log.OneIn(3);
        return Do($"works on {row.Meta_id}", avatar =>
        {
            // Things have to be handed over by hand.
            foreach (Objective aim in Objective.Of(row).Where(aim => aim.Kind is not (QuestCategory_e.Impossible or QuestCategory_e.Give)))
            {
                int target = aim.Target != 0 ? aim.Target : aim.Others?.FirstOrDefault()?.Objective_meta_id ?? 0;
                Play.Game.ReportDeed(avatar, aim.Kind, target, isWhole ? aim.Needs : 1);
            }
        });
    }

    /// <summary>Goes to somebody, if possible to whom the quest leads, and begins a talk.</summary>
    cq_talk_npc? Talk(quest_data? quest)
    {
        int unit = 0;
        Do("goes to somebody", avatar =>
        {
            IEnumerable<Creature> people = avatar.Zone.Creatures.Where(other => other.Row.UnitType == unit_meta.UnitType_e.Npc).OrderBy(other => other.Id);
            if ((people.FirstOrDefault(other => other.Row.Meta_id != 0 && (other.Row.Meta_id == quest?.Give_npc_meta_id
                || other.Row.Meta_id == quest?.Objective_meta_id1)) ?? Log.Pick(people)) is not { } person)
                return;
            avatar.Warp(avatar.Zone.Beside(person.Position, avatar));
            unit = person.Id;
        });
        return unit == 0 ? null : new() { Unit_instant_id = unit };
    }

    /// <summary>Whether the zone can be entered at any time.</summary>
    static bool IsOpen(zone_data zone) => zone is { Pk_zone: false, Prologue: false, Type: AreaType_e.Field or AreaType_e.Town };

    /// <summary>Goes to another zone, as if the player had walked through all exits on the way.</summary>
    Record? Travel(int zone) => Player.Part<RunScreen>().IsOpen ? null : Do($"travels to {zone}", avatar =>
        Realm.World.Travel.Send(avatar, zone, StartPosition.Of(Play.Game.Data.Find<zone_data>(zone)!)));

    cq_quest_item_give? HandOver()
    {
        BagScreen bag = Player.Part<BagScreen>();
        bag.Find((m_wanted, Log.Random.Next(1, 5)));
        Player.Read();
        return bag.Any(item => item.Item_meta_id == m_wanted) is not { } heap ? null
            : Twice(new cq_quest_item_give { Give_item_db_id = heap.Item_db_id, Give_item_count = heap.Item_count });
    }
}
