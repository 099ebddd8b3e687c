using Ardo.Data;
using ardo_msg_chatting;

namespace Ardo.Social;

/// <summary>What those who run the realm have to say to everybody: each notice comes again and again until its time is over.</summary>
public sealed class GMNoticeManager : Singleton<GMNoticeManager>, IDestroyable
{
    readonly List<NoticeData> m_listNotice = [];

    static long Now => DataManager.Instance.Access<ServerTime>().p_ServerTime;

    /// <summary>A new plan takes the place of the old one.</summary>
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

    /// <summary>Says what is due; called once a second.</summary>
    public void Update()
    {
        for (int i = 0; i < m_listNotice.Count; i++)
        {
            NoticeData notice = m_listNotice[i];
            if (notice.StartTime >= Now) continue;
            MessageSender.Instance.CommunityGMNotice(notice.GMNotice);
            notice.StartTime += notice.TermTime;
            // One without a pause would otherwise never end.
            if (notice.EndTime < notice.StartTime || notice.EndTime < Now) m_listNotice.RemoveAt(i--);
        }
    }

    public void Destroy() => m_listNotice.Clear();

    sealed class NoticeData
    {
        /// <summary>When it comes next.</summary>
        public long StartTime;

        public long EndTime, TermTime;
        public string GMNotice = "";
    }
}
