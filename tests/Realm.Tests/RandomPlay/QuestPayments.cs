using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Realm.Quests;
using quest_meta;

namespace Ardo.Tests;

/// <summary>Remembers how often the quests of an account's characters have been paid, so that none is paid twice.</summary>
sealed class QuestPayments
{
    /// <summary>How often a daily quest can be paid on one day: as yesterday's and today's, and once more for each time that the quests were redrawn.</summary>
    const int MostInADay = 5;

    readonly Dictionary<(long Character, int Quest), (int Times, int Before, DateTime Day)> m_paid = [];
    readonly Dictionary<(long Character, int Quest), (DateTime At, DateTime Cycle)> m_premium = [];

    /// <summary>The day of each character's last check.</summary>
    readonly Dictionary<long, DateTime> m_checked = [];

    string m_found = "";

    /// <summary>Returns which quest was paid too often, as soon as there was one; empty for none.</summary>
    public string Check(Character character, QuestLog log, GameServer game)
    {
        DateTime today = game.Calendar.Today;
        // A login just before a new day can pay for a past week or day, and the new day then pays for the one that has ended.
        int mostAtOnce = m_checked.GetValueOrDefault(character.Id, today) == today ? 1 : 2;
        m_checked[character.Id] = today;
        foreach ((int id, DoneQuest done) in log.Done)
        {
            if (game.Data.Find<quest_data>(id) is not { } row)
                continue;
            (int times, int before, DateTime day) = m_paid.GetValueOrDefault((character.Id, id));
            if (day != today)
                before = times;
            bool isTooOften = done.Times > times + mostAtOnce || QuestKind.Of(row).Returns switch
            {
                // A letter brings its quest each time that one is found.
                QuestPeriod.Never => done.Times > 1 && row is not { Type: ardo_define.QuestType_e.Npc, Unit_meta_id: 0 },
                QuestPeriod.Day => done.Times > before + MostInADay,
                _ => false,
            };
            if (isTooOften)
                m_found = $"Quest {id} of {character.Name}: {before} times before today, {times} times before, {done.Times} now.";
            m_paid[(character.Id, id)] = (done.Times, before, today);
        }
        foreach ((int id, DateTime at) in log.Premium)
        {
            (DateTime before, DateTime cycle) = m_premium.GetValueOrDefault((character.Id, id));
            if (at != before && cycle == log.CycleBegan && before >= cycle)
                m_found = $"Better reward of quest {id} of {character.Name}: {before} and {at}.";
            m_premium[(character.Id, id)] = (at, log.CycleBegan);
        }
        return m_found;
    }
}
