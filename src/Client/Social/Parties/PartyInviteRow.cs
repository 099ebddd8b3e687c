using Ardo.People;
using Ardo.Ui;

namespace Ardo.Social;

/// <summary>A player in the invitation window.</summary>
public sealed class PartyInviteRow : PersonRow
{
    /// <summary>Shows the player's details instead of the invitation window.</summary>
    [Bound]
    void OnShowDetail()
    {
        OnClickCharacter();
        UIManager.Instance?.Close(eUI_TYPE.PartyInvite);
    }
}
