using Ardo.Data;
using Ardo.Ui;
using result_code;

namespace Ardo.Net;

/// <summary>What a feature takes of what the server says; each is found by itself.</summary>
/// <remarks>
/// A private method that is named like a message takes the packet or the message itself. One named like a result code takes the refusals with
/// that code, and "sa_mail_delete_refused" all refusals of that message. Several features may take the same one, in the order of their names.
/// </remarks>
public abstract class FeatureReceiver
{
    protected const int ATTENTION = 50057;

    /// <summary>The refusals of this feature that get more, or less, than the message of their code.</summary>
    public virtual IEnumerable<(ResultCode_e Code, RefusalReaction Reaction)> Reactions => [];

    protected static T Model<T>()
        where T : class, IData, new() => DataManager.Instance.Access<T>();

    protected static void Feedback(int text) => InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(text));
}
