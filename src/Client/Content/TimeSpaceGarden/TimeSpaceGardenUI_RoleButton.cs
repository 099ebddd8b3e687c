using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Content;

/// <summary>A role that the player can choose in a room. The role can't be changed while the player is marked as ready.</summary>
public sealed class TimeSpaceGardenUI_RoleButton : Row<Role_e>
{
    const int IS_READY = 86208;

    static readonly Color s_rest = new(0.54f, 0.6f, 0.58f, 1);

    public Button m_btnSelectRole = null!;
    public Sprite m_sprSelect = null!;

    protected override void Show(Role_e role)
    {
        m_sprSelect.SpriteName = GameDataFunc.GetRolTypeIcon(role);
        m_btnSelectRole.DisabledReason = RoomManager.Instance.OwnMember is { Is_ready: true } ? LocalizeText.Translation(IS_READY) : "";
    }

    protected override void ShowChosen(bool chosen)
    {
        m_btnSelectRole.normalSprite = chosen ? "disc_verd" : "disc_night";
        m_sprSelect.Color = chosen ? Color.White : s_rest;
    }

    [Bound]
    void OnClickSelectRole()
    {
        if (RoomManager.Instance.OwnMember?.Role != Data) NetworkManager.Instance?.cq_change_role(Data);
    }
}
