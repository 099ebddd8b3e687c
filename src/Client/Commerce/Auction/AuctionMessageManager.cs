using Ardo.Ui;
using ardo_msg;
using result_code;

namespace Ardo.Commerce;

/// <summary>What the player is told when the answer to one of his trades comes. It lives as long as the window of the house.</summary>
public sealed class AuctionMessageManager : SingletonMB<AuctionMessageManager>
{
    readonly List<Notice> m_listNotice = [];

    /// <summary>Keeps words for an answer, or for a refusal of it.</summary>
    public void Add(string text, Id_e answer, long auction = 0, ResultCode_e error = ResultCode_e.SUCCESS) =>
        m_listNotice.Add(new(text, answer, error, auction));

    /// <summary>Tells what was kept for this answer.</summary>
    public void ReceiveWaitingId(Id_e id)
    {
        int place = m_listNotice.FindIndex(notice => notice.Answer == id && notice.Error == ResultCode_e.SUCCESS);
        if (place < 0) return;
        Notice notice = m_listNotice[place];
        InGameNoticeUI.ShowFeedbackMessage(notice.Text);
        // What was kept for its refusals isn't needed any more.
        m_listNotice.RemoveAll(other => other.Answer == id && other.Auction == notice.Auction);
    }

    /// <summary>Tells what was kept for this refusal, and forgets the rest of its request.</summary>
    public void ReceiveErrorId(ResultCode_e code)
    {
        UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
        if (m_listNotice.Find(notice => notice.Error == code) is not { } found) return;
        InGameNoticeUI.ShowFeedbackMessage(found.Text);
        m_listNotice.RemoveAll(notice => notice.Answer == found.Answer && notice.Auction == found.Auction);
    }

    public void RemoveMessageFromAuctionDbID(long id) => m_listNotice.RemoveAll(notice => notice.Auction == id);

    /// <summary>Any other refusal: the words of that request are void.</summary>
    public void Forget(Id_e answer) => m_listNotice.RemoveAll(notice => notice.Answer == answer);

    sealed record Notice(string Text, Id_e Answer, ResultCode_e Error, long Auction);
}
