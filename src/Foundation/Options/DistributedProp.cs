namespace Ardo.Options;

/// <summary>Gives the fragments of a broken object the same material as the object.</summary>
public sealed class DistributedProp : Component
{
    public void CloneEditedMaterials(Material src)
    {
        foreach (Renderer renderer in Node.GetAll<Renderer>(below: true, inactive: true))
        {
            if (renderer is ParticleRenderer) continue;
            renderer.Material = new(src);
            // Remove the rim light that marks an object as hit; the copied material may still have it.
            renderer.Material.Set("_RimColor", Color.White);
            renderer.Material.Set("_RimPower", 0f);
        }
    }
}
