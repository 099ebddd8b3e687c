/*
 * Each setter checks the caller first and then the target, and writes only if both pass Live. A
 * missing target is skipped silently, except in SetColor and in the Node overload of
 * SetSafeActive, which log the caller's full node name.
 */
namespace Ardo.Ui;

/// <summary>Setters that accept null for optional parts of a window. They do nothing if the caller has been destroyed.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public static class MobixEx
{
    public static void SetSprite(this Component? caller, Sprite? sprite, string name)
    {
        if (caller.Live() is not null) sprite.Live()?.SpriteName = name;
    }

    public static void SetLabel(this Component? caller, Label? label, string text)
    {
        if (caller.Live() is not null) label.Live()?.Text = text;
    }

    public static void SetColor(this Component? caller, Widget? widget, Color color)
    {
        if (caller.Live() is null) return;
        // The caller has passed the check above, so its node can be named in the message.
        if (widget.Live() is null) Debug.LogErrorFormat("{0} // widget == null!!", caller!.Node.GetFullName());
        else widget!.Color = color;
    }

    public static void SetSafeActive(this Component? caller, Node? obj, bool bActive)
    {
        if (caller.Live() is null) return;
        if (obj.Live() is null) Debug.Log("[Safe] Active null : ", caller!.Node.GetFullName());
        else obj!.Active = bActive;
    }

    /// <summary>
    /// Switches the component's whole node, whereas SetSafeEnable switches only the component
    /// itself.
    /// </summary>
    public static void SetSafeActive(this Component? caller, Component? component, bool bActive)
    {
        if (caller.Live() is not null) component.Live()?.Node.Active = bActive;
    }

    public static void SetSafeEnable(this Component? caller, Component? behaviour, bool bEnable)
    {
        if (caller.Live() is not null) behaviour.Live()?.Enabled = bEnable;
    }
}
