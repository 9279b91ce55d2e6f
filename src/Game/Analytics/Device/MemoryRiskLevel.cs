/*
 * Grades how tight memory is; NotInitialized, the default, means settings or snapshot are missing.
 */
namespace Gildenrow;

public enum MemoryRiskLevel { NotInitialized, NoRisk, LowRisk, MediumRisk, HighRisk }
