using Ardo.Combat;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Social;

/// <summary>Settings of the photo mode: whether names, health bars and other players are visible.</summary>
public sealed class PictureSettingUI : Component
{
    /// <summary>Shown while names and health bars are visible.</summary>
    public Node m_OnCharacterinfo = null!;

    /// <summary>Shown while other players are hidden.</summary>
    public Node m_OnPcCharacterView = null!;

    public void Initialize()
    {
        (m_OnCharacterinfo.Active, m_OnPcCharacterView.Active, Node.Active) = (true, false, false);
        Show("ScreenUI", true);
        UIManager.Instance?.UIRepository3D.OnPanel(true);
    }

    /// <summary>Makes everything visible again when the photo mode ends.</summary>
    public void Destroy()
    {
        Show("ScreenUI", true);
        if (m_OnPcCharacterView.Active) ShowPlayers(true);
        UIManager.Instance?.UIRepository3D.OnPanel(true);
    }

    public void OnOpen() => Node.Active = !Node.Active;

    [Bound]
    void OnClickCharactrerInfo()
    {
        m_OnCharacterinfo.Active = !m_OnCharacterinfo.Active;
        Show("ScreenUI", m_OnCharacterinfo.Active);
    }

    [Bound]
    void OnClieckPcCharacterView()
    {
        m_OnPcCharacterView.Active = !m_OnPcCharacterView.Active;
        ShowPlayers(!m_OnPcCharacterView.Active);
    }

    static void Show(string layer, bool on) => CameraHandler.Instance?.ShowLayer(layer, on);

    static void ShowPlayers(bool on)
    {
        Show("OtherPC", on);
        UnitStatusUI? bars = UIManager.Instance?.Get<UnitStatusUI>(eUI_TYPE.UnitStatus);
        bars?.SetSatusBarOn(on);
        foreach (UnitController unit in UnitManager.Instance?.Units ?? [])
            if (unit != UnitManager.Instance?.PC && unit.GetControllerType() == UnitController.eControllerType.PLAYER)
                bars?.GetUnitStatus(unit.p_UnitData.InstantID)?.OnStatusBar(on);
    }
}
