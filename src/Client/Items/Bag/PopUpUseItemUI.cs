using Ardo.Data;
using Ardo.Ui;
using item_meta;

namespace Ardo.Items;

/// <summary>Asks for confirmation before items are used up. The player can turn the question off for the rest of the day.</summary>
public sealed class PopUpUseItemUI : UIBase2D, IUIParam<PopUpUseItemUI.Param>
{
    const int MORE = 57345;

    public Label m_labelTitle = null!, m_labelMessage = null!, m_labelCount = null!;
    public TextureWidget m_textureItem = null!;
    public Button m_btnOk = null!;
    public Toggle m_checkBox = null!;

    Param? m_param;

    public override eUI_TYPE GetUIType() => eUI_TYPE.PopupUseItem;

    public override void Initialize() => On(m_checkBox.Changed, OnCheckBox);

    /// <summary>Whether the player has turned this question off for today.</summary>
    public static bool IsSilentToday(string strPrefName) => Preferences.GetInt(strPrefName, -1) == Today;

    public void Set(Param param)
    {
        m_param = param;
        (m_labelTitle.Text, m_labelMessage.Text) = (param.strTitle, param.strMessage);
        m_labelCount.Text = UiFormat.Price(param.nNowCount, param.nNeedCount);
        m_textureItem.mainTexture = ItemManager.GetIconTexture(param.itemMeta);
        m_btnOk.DisabledReason = param.nNowCount >= param.nNeedCount ? "" : LocalizeText.Translation(MORE, param.nNeedCount - param.nNowCount);
        m_checkBox.Node.Active = param.strPrefName != "";
        m_checkBox.Set(false, notify: false);
    }

    static int Today => TimeManager.Instance.GetCurrentTime(true).DayOfYear;

    void OnCheckBox()
    {
        if (m_param is not { strPrefName: { Length: > 0 } name }) return;
        if (m_checkBox.Value) Preferences.Set(name, Today);
        else Preferences.Delete(name);
    }

    [Bound]
    void OnClickOk() => End(m_param?.onOK);

    [Bound]
    void OnClickCancle() => End(m_param?.onCancle);

    // Clearing the parameters prevents a second click from running the action again.
    void End(Action? action)
    {
        m_param = null;
        SelfClose();
        action?.Invoke();
    }

    /// <param name="strPrefName">Preference key that stores the day on which the question was turned off; empty if it can't be turned off.</param>
    public sealed record Param(
        string strTitle, string strMessage, item_data itemMeta, int nNowCount, int nNeedCount, string strPrefName, Action? onOK, Action? onCancle = null);
}
