using Ardo.Net;
using Ardo.Ui;
using ardo_msg_lobby;

namespace Ardo.Lobby;

// Deletion of characters. A character is removed some hours after the request, which can be cancelled until then.
public sealed partial class LobbyManager
{
    Routine? m_coDeleteCount;

    static long Now => TimeManager.ServerTicks;

    public void DeleteCharacter(long lDbId, delete_e eDeleteType) => NetworkManager.Instance?.cq_lobby_delete_character(lDbId, eDeleteType);

    public void RemoveCountCharacter(sa_lobby_delete_character answer)
    {
        if (answer.Type == delete_e.JUST) RemoveCharacter(answer.Character_db_id);
        if (GetCharcterInfo(answer.Character_db_id) is not { } info) return;
        info.Delete_request_date = answer.Delete_request_date;
        StartDeleteCount();
    }

    public void RemoveCharacter(long lDbId)
    {
        if (!m_characterInfoDic.Remove(lDbId)) return;
        MyAccount.DeleteCharCount();
        MyAccount.RemoveTriggerData(lDbId);
        if (m_lSelectDbId == lDbId) m_lSelectDbId = m_characterInfoDic.Keys.FirstOrDefault();
    }

    /// <summary>Removes the characters whose deletion is due.</summary>
    public void RemoveCharacter()
    {
        long now = Now;
        foreach (long id in Pending().Where(info => GetDeleteTime(info.Delete_request_date) < now).Select(info => info.Db_id).Reverse()
            .ToArray()) RemoveCharacter(id);
    }

    public long GetDeleteTime(long lDeleteTime) => lDeleteTime + ConfigManager.Instance.config.character_delete_interval * TimeSpan.TicksPerHour;

    public long GetMinTime() => Pending().Select(info => GetDeleteTime(info.Delete_request_date)).DefaultIfEmpty(long.MaxValue).Min();

    public long GetRemainDeleteTime(long lDeleteTime) => lDeleteTime - Now;

    /// <summary>Returns the ticks until the character is removed; <see cref="long.MinValue"/> if no deletion was requested.</summary>
    public long GetRemainDeleteTimeFromDbId(long lDbID) =>
        GetCharcterInfo(lDbID) is { Delete_request_date: > 0 } info ? GetRemainDeleteTime(GetDeleteTime(info.Delete_request_date)) : long.MinValue;

    public string GetStrConverDeleteTime(long lTime) => UiFormat.LongClock(new TimeSpan(lTime));

    /// <summary>Returns the time until the character is removed as a text; empty if no deletion was requested.</summary>
    public string GetStrConverDeleteTimeFromDbId(long lDbID) =>
        GetRemainDeleteTimeFromDbId(lDbID) is not long.MinValue and long remaining ? GetStrConverDeleteTime(remaining) : "";

    public static bool IsPendingDeletion(ardo_msg_lobby.LobbyCharacterInfo info) => info.Delete_request_date > 0;

    IEnumerable<ardo_msg_lobby.LobbyCharacterInfo> Pending() => m_characterInfoDic.Values.Where(IsPendingDeletion);

    void StartDeleteCount()
    {
        m_coDeleteCount?.Stop();
        m_coDeleteCount = StartRoutine(coDeleteCount());
    }

    IEnumerator coDeleteCount()
    {
        for (long next = GetMinTime(); next != long.MaxValue;)
        {
            if (Now >= next)
            {
                RemoveCharacter();
                UIManager.Instance?.Refresh(eUI_TYPE.Lobby);
                next = GetMinTime();
            }
            yield return null;
        }
    }
}
