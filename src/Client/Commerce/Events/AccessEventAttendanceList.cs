using System.Globalization;
using Ardo.Assets;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using attendance_meta;
using event_meta;

namespace Ardo.Commerce;

/// <summary>An event that has a present for each day on which the player comes. A touch takes what waits.</summary>
public sealed class AccessEventAttendanceList : CbtEventList
{
    const string IMAGES = "bundle/ui/texture/shop/", FORMAT = "d MMMM";

    public TextureWidget m_texBanner = null!;
    public Label m_lbName = null!, m_lbDate = null!;
    public RowPool<AccessDay> m_dayList = null!;

    static AccessReward Rewards => DataManager.Instance.Access<AccessReward>();

    public override void Initialize()
    {
        m_dayList.Chosen.Add(day =>
        {
            if (day.Receivable) NetworkManager.Instance?.cq_event_attendance_receive_reward(AttendanceType_e.AttendanceEvent);
        });
        Watch(() => (Rewards.ReceiveEventCount, Rewards.ReceivableEventCount), counts => Fill(counts.ReceiveEventCount, counts.ReceivableEventCount));
    }

    public override void SetData(event_data row)
    {
        base.SetData(row);
        m_texBanner.mainTexture = RuntimeObjectManager.Instance?.Load<Texture>(IMAGES + row.Img);
        m_lbName.Text = row.Name;
        m_lbDate.Text = $"{Day(row.Start_date)} ~ {Day(row.End_date)}";
        Fill(Rewards.ReceiveEventCount, Rewards.ReceivableEventCount);
    }

    static string Day(string date) => StringEx.GetDatetime(date).ToString(FORMAT, CultureInfo.InvariantCulture);

    void Fill(int received, int receivable) => m_dayList.Fill(AccessDay.Board(AttendanceType_e.AttendanceEvent, received, receivable));
}
