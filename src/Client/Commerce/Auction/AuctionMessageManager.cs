using Ardo.Ui;
using ardo_msg;
using result_code;

namespace Ardo.Commerce;

/// <summary>Keeps the messages to show when the answer to an auction request arrives. Exists as long as the auction window.</summary>
public sealed class AuctionMessageManager : SingletonMB<AuctionMessageManager>
{
    readonly List<Notice> m_listNotice = [];

    /// <summary>Adds a message to show when this answer arrives successfully, or when its request fails with the given error.</summary>
    public void Add(string text, Id_e answer, long auction = 0, ResultCode_e error = ResultCode_e.SUCCESS) =>
        m_listNotice.Add(new(text, answer, error, auction));

    /// <summary>Shows the message for a successful answer.</summary>
    public void ReceiveWaitingId(Id_e id)
    {
        int place = m_listNotice.FindIndex(notice => notice.Answer == id && notice.Error == ResultCode_e.SUCCESS);
        if (place < 0) return;
        Notice notice = m_listNotice[place];
        InGameNoticeUI.ShowFeedbackMessage(notice.Text);
        // Removes the messages for this request's errors, too.
        m_listNotice.RemoveAll(other => other.Answer == id && other.Auction == notice.Auction);
    }

    /// <summary>Shows the message for an error, and removes all other messages of the same request.</summary>
    public void ReceiveErrorId(ResultCode_e code)
    {
        UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
        if (m_listNotice.Find(notice => notice.Error == code) is not { } found) return;
        InGameNoticeUI.ShowFeedbackMessage(found.Text);
        m_listNotice.RemoveAll(notice => notice.Answer == found.Answer && notice.Auction == found.Auction);
    }

    public void RemoveMessageFromAuctionDbID(long id) => m_listNotice.RemoveAll(notice => notice.Auction == id);

    /// <summary>Removes the messages of a failed request. Used for errors that have no prepared message.</summary>
    public void Forget(Id_e answer) => m_listNotice.RemoveAll(notice => notice.Answer == answer);

    sealed record Notice(string Text, Id_e Answer, ResultCode_e Error, long Auction);
}
