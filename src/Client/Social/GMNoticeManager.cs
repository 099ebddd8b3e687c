using Ardo.Data;
using ardo_msg_chatting;

namespace Ardo.Social;

/// <summary>Announcements by game masters. Each is repeated at its interval until it expires.</summary>
public sealed class GMNoticeManager : Singleton<GMNoticeManager>, IDestroyable
{
    readonly List<NoticeData> m_listNotice = [];

    static long Now => DataManager.Instance.Access<ServerTime>().p_ServerTime;

    /// <summary>Replaces all announcements.</summary>
    public void UpdateList(sn_gm_notice_messages notice)
    {
        long now = Now;
        m_listNotice.Clear();
        m_listNotice.AddRange((notice.Gm_notice_message_list ?? []).Where(message => message.End_date >= now).Select(message => new NoticeData
        {
            GMNotice = LocalizeText.GetCurLanguage(message.Notice_message ?? ""), TermTime = message.Term * TimeSpan.TicksPerSecond,
            StartTime = Math.Max(message.Start_date, now), EndTime = message.End_date,
        }).OrderByDescending(message => message.StartTime));
    }

    /// <summary>Shows the announcements that are due. Called once per second.</summary>
    public void Update()
    {
        for (int i = 0; i < m_listNotice.Count; i++)
        {
            NoticeData notice = m_listNotice[i];
            if (notice.StartTime >= Now) continue;
            MessageSender.Instance.CommunityGMNotice(notice.GMNotice);
            notice.StartTime += notice.TermTime;
            // The start time of an announcement without an interval never advances, so the current time is checked, too.
            if (notice.EndTime < notice.StartTime || notice.EndTime < Now) m_listNotice.RemoveAt(i--);
        }
    }

    public void Destroy() => m_listNotice.Clear();

    sealed class NoticeData
    {
        /// <summary>Server time at which the announcement is shown next, in ticks.</summary>
        public long StartTime;

        public long EndTime, TermTime;
        public string GMNotice = "";
    }
}
