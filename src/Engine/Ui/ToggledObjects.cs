namespace Ardo.Engine;

/// <summary>Activates some nodes while the toggle on its node is on, and others while it is off.</summary>
public class ToggledObjects : Component
{
    public List<Node> Activate = [], Deactivate = [];

    protected override void OnCreated()
    {
        if (Node.Get<Toggle>() is not { } toggle)
            return;
        toggle.Changed.Add(Follow);
        Follow();
    }

    void Follow()
    {
        bool on = Node.Get<Toggle>()?.Value == true;
        foreach (Node shown in Activate)
            shown.Active = on;
        foreach (Node shown in Deactivate)
            shown.Active = !on;
    }
}
