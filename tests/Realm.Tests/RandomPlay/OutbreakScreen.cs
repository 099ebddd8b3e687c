/*
 * Plays the client's part in an outbreak. The server's announcement sets m_quest, which enables
 * joining and helping until a result, leaving or a reconnect sets it back to 0. Results go to
 * Play.Holdings as promises and into m_paid, a set that screens of the same account share.
 */
using Ardo.Realm.Quests;
using ardo_msg_area;
using ardo_msg_event;
using quest_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The outbreak in the zone, with the way there and back.</summary>
sealed class OutbreakScreen(RandomPlayer player) : ScreenPart(player)
{
    /// <summary>The outbreaks whose rewards the account has got, with their days.</summary>
    readonly HashSet<(int Quest, DateTime Day)> m_paid = player.Parts<OutbreakScreen>().FirstOrDefault()?.m_paid ?? [];

    int m_quest;
    bool m_mayReturn;

    public override IEnumerable<Deed> Deeds =>
    [
        new(2, () => Do("walks around", avatar => avatar.Warp(avatar.Position with { X = avatar.Position.X + Log.Random.Next(-9, 10) }))),
        new(m_quest == 0 ? 0 : 5, () =>
        {
            // Set when the request is built, whatever the server answers; one return or the next
            // Enter clears it.
            m_mayReturn = true;
            return Twice(new cq_outbreak_join { Quest_meta_id = m_quest });
        }),
        new(m_quest == 0 ? 0 : 15, Help),
        new(m_mayReturn ? 3 : 0, () =>
        {
            m_mayReturn = false;
            return new cq_outbreak_return();
        }),
    ];

    public override void Enter(CharacterInfo2 self) => m_mayReturn = false;

    public override void Leave() => m_quest = 0;

    public override void Reconnect() => m_quest = 0;

    public override void Take(Record message)
    {
        if (message is sn_outbreak_outbreak begun)
            m_quest = begun.Quest_meta_id;
        if (message is not sn_outbreak_result result)
            return;
        m_quest = 0;
        Play.Holdings.Promise(result.Reward_group);
        // Add runs only for a reward with content, so empty results aren't recorded. The first
        // filled one of a day is stored, and a second for the same quest finds its pair there and
        // throws.
        if (result.Reward_group is { Gold: > 0 } or { Exp: > 0 } or { Items.Count: > 0 } && !m_paid.Add((result.Quest_meta_id, Play.Game.Calendar.Today)))
            throw new RandomFault("paid twice", $"{Player.User} gets a second reward for the outbreak {result.Quest_meta_id} today.");
    }

    Record? Help()
    {
        // Only the first objective is worked on. Deeds gives this a weight of 0 without an
        // outbreak, so m_quest is set here.
        Objective aim = Objective.Of(Play.Game.Data.Find<quest_data>(m_quest)!)[0];
        // The bound is exclusive, hence the + 1: an aim that needs 3 gives 1 to 3.
        int count = Log.Random.Next(1, aim.Needs + 1);
        return Do("helps in the outbreak", avatar =>
            Play.Game.ReportDeed(avatar, aim.Kind, aim.Target != 0 ? aim.Target : aim.Others?.FirstOrDefault()?.Objective_meta_id ?? 0, count));
    }
}
