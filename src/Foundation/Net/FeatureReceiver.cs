using Ardo.Data;
using Ardo.Ui;
using result_code;

namespace Ardo.Net;

/// <summary>Base class for a feature's handlers of server messages. Subclasses are found by reflection.</summary>
/// <remarks>A private method named after a message gets its packet or the parsed message. A method named after a result code gets the refusals with that code.
/// A method named after a message with "_refused" at the end, such as "sa_mail_delete_refused", gets all refusals of that message. If several features handle
/// the same message, they are called in the order of their type names.</remarks>
public abstract class FeatureReceiver
{
    protected const int ATTENTION = 50057;

    /// <summary>The result codes for which this feature does something other than show the code's message.</summary>
    public virtual IEnumerable<(ResultCode_e Code, RefusalReaction Reaction)> Reactions => [];

    protected static T Model<T>()
        where T : class, IData, new() => DataManager.Instance.Access<T>();

    protected static void Feedback(int text) => InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(text));
}
