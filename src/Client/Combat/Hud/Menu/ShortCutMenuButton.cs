using static Ardo.Combat.InGameInfoContentManager;

namespace Ardo.Combat;

/// <summary>A button for something that the moment offers: it shows as long as that is so.</summary>
public sealed class ShortCutMenuButton : Component
{
    public E_SHORTCUT_BUTTON_TYPE ShortCutType = E_SHORTCUT_BUTTON_TYPE.E_MAX;

    public void UpdateButton() => Node.Active = IsOffered(ShortCutType);

    protected override void OnCreated()
    {
        Node.Get<Button>()!.Clicked.Add(() => OpenShortCutMenu(ShortCutType));
        InGameInfoContentManager.Instance.AddShortCutMenuRegist(this);
        UpdateButton();
    }

    protected override void OnDestroyed() => InGameInfoContentManager.Instance.RemoveShortCutMenuRegist(this);
}
