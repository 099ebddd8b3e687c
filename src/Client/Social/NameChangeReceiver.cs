/*
 * Handles the server's answers to a name change, which has a check step and a step that carries it
 * out. The check only reports that the name is free. The second step reports the new name, lets
 * Rename update the local data and closes the item window. Listeners are told about the answer in
 * both cases, after the data has changed.
 */
using ardo_define;
using ardo_msg_area;
using Ardo.Data;
using Ardo.Guilds;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Social;

/// <summary>Receives the results of renaming the character or the guild.</summary>
sealed class NameChangeReceiver : FeatureReceiver
{
    const int NAME_IS_FREE = 900992204, NAME_CHANGED = 900992203;

    void sa_change_name(sa_change_name answer)
    {
        string kind = ChangeNamePopupUI.NameOf(answer.Type);
        if (answer.Step_type == ChangeNameStepType.check) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NAME_IS_FREE, kind));
        else if (answer.Step_type == ChangeNameStepType.proc)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NAME_CHANGED, kind, Label.Escape(answer.Name)));
            // Without a player unit the local data stays as it is, but the feedback and the
            // messages to the windows still follow.
            if (UnitManager.Instance?.PC?.p_UnitData is { } player) Rename(player, answer);
            UIManager.Instance?.Close(eUI_TYPE.ItemDetail_Renewal);
        }
        MessageSender.Instance.GameChangeNameRefresh(answer.Name, answer.Type, answer.Step_type);
    }

    /// <summary>
    /// Stores the new name before sending messages, so that listeners which read the data find it.
    /// Types other than PC are treated as a guild's name.
    /// </summary>
    static void Rename(UnitData player, sa_change_name answer)
    {
        if (answer.Type == ChangeNameType.PC)
        {
            player.UnitName = answer.Name;
            Model<Data.Account>().SetCharacterName(answer.Name);
            MessageSender.Instance.GameChangeNameRefresh();
            // An open information window gets its data from the server, so it is requested again.
            if (UIManager.Instance?.IsOpenUI(eUI_TYPE.ShowMyInforMation) == true)
                NetworkManager.Instance?.cq_zone_other_character_info(player.InstantID, 0);
            return;
        }
        player.GuildName = answer.Name;
        GuildManager.Instance.GuildInfo?.Name = answer.Name;
        MessageSender.Instance.GameUpdateUnitStatusGuild(player.InstantID);
        MessageSender.Instance.GuildNameChange(answer.Name);
        MessageSender.Instance.GuildNameUpdate(answer.Name);
    }
}
