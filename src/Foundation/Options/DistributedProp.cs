namespace Ardo.Options;

/// <summary>Pieces that take the look of the body from which they break, with its variation and whatever lies on it.</summary>
public sealed class DistributedProp : Component
{
    public void CloneEditedMaterials(Material src)
    {
        foreach (Renderer renderer in Node.GetAll<Renderer>(below: true, inactive: true))
        {
            if (renderer is ParticleRenderer) continue;
            renderer.Material = new(src);
            // They aren't struck themselves.
            renderer.Material.Set("_RimColor", Color.White);
            renderer.Material.Set("_RimPower", 0f);
        }
    }
}
