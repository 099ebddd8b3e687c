using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Account;

/// <summary>A tab of servers.</summary>
public sealed class LoginServerGroupItem : UIReuseScrollViewCell
{
    /// <summary>The name of a group.</summary>
    public sealed class ServerGroupInfo(string strGroup) : IReuseCellData
    {
        public int Index { get; set; }
        public string strGroup { get; } = strGroup;
    }

    public List<Label> m_lbGroupNameList = [];
    public Toggle m_toggle = null!;

    string m_strGroup = "";

    public Action<string>? OnSelectGroup;

    public string GetName() => m_strGroup;

    public override void Initialize() => m_toggle.Changed.Add(OnChangeValue);

    void OnChangeValue()
    {
        if (m_toggle.Value) OnSelectGroup?.Invoke(m_strGroup);
    }

    public override void UpdateData(IReuseCellData CellData)
    {
        if (CellData is not ServerGroupInfo { strGroup: var group }) return;
        m_strGroup = group;
        string caption = group == LoginServerSelectUI.RECOMMEND ? LocalizeText.Translation(57763) : group;
        foreach (Label label in m_lbGroupNameList) label.Text = caption;
    }

    public void SetSelect(bool bSelect) => m_toggle.Value = bSelect;
}
