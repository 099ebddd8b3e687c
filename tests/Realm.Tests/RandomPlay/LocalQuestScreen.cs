/*
 * Tracks the places where local quests can begin, as the quest messages report them, and sends the
 * character to one of them at random. Compare works out the same places from the game data and the
 * quest log. Reconnect forgets them all, so the copy is then rebuilt from new messages.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Quests;
using Ardo.Realm.World;
using ardo_define;
using ardo_msg_quest;
using quest_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The places on the map at which a local quest begins.</summary>
sealed class LocalQuestScreen(RandomPlayer player) : ScreenPart(player)
{
    readonly Dictionary<int, LocalQuestInfo> m_places = [];

    /// <summary>
    /// Sorting by quest id makes the same random draw lead to the same place, whatever order the
    /// messages came in.
    /// </summary>
    public override IEnumerable<Deed> Deeds =>
    [
        new(m_places.Count == 0 ? 0 : 6, () => Log.Pick(m_places.OrderBy(place => place.Key)).Value is { } place
            ? Do("goes to a place", avatar => avatar.Warp(new((float)place.Pos_x, (float)place.Pos_y, (float)place.Pos_z, 0))) : null),
    ];

    public override void Reconnect() => m_places.Clear();

    public override void Take(Record message)
    {
        switch (message)
        {
            case sn_quest_local_quest_list list:
                m_places.Clear();
                list.Quests.ForEach(place => m_places[place.QuestMetaId] = place);
                break;
            case sn_quest_add_local_quest { Quest: { } place }:
                m_places[place.QuestMetaId] = place;
                break;
            case sn_quest_delete_local_quest gone:
                m_places.Remove(gone.QuestMetaId);
                break;
            // A quest that has begun no longer has a place. Quests of other kinds aren't in the
            // dictionary, and Remove ignores them.
            case sn_quest_start begun:
                m_places.Remove(begun.QuestId);
                break;
        }
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar)
    {
        QuestTracker book = Play.Game.Get<QuestTracker>();
        QuestLog log = book.LogOf(character);
        // One running local quest is enough to make the expected set empty, so the client must
        // then show no places at all. A record without a row doesn't count.
        bool isBusy = log.Running.Exists(record => book.RowOf(record.Id)?.Type == QuestType_e.Local);
        return
        [
            new("places of quests", Fact.Set(m_places.Keys), Fact.Set(Play.Game.Data.Rows<quest_data>().Values.Where(row => !isBusy
                && row.Type == QuestType_e.Local && row.StartZone == avatar.Zone.Row.Meta_id && !book.IsDone(log, row) && book.IsOpen(character, log, row))
                .Select(row => row.Meta_id))),
        ];
    }
}
