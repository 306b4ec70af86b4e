using Engine.Rendering;

namespace Tavu.ExtensionMethods;

public static class ParticleSystemExtensions
{
    /// <summary>A routine that emits one particle at once and the others evenly over the seconds.</summary>
    public static IEnumerator EmitParticlesOverTime(this ParticleSystem particles, int count, float duration)
    {
        particles.Emit(1);
        var emitted = 1;
        var time = 0f;
        while (true)
        {
            yield return null;
            time += Clock.Delta;
            var due = time < duration ? Maths.Round(Maths.Lerp(1, count, time / duration)) : count;
            if (due > emitted)
            {
                particles.Emit(due - emitted);
                emitted = due;
            }
            if (time >= duration)
                yield break;
        }
    }
}
