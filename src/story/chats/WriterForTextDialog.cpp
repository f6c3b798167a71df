/*
 * Registers the writer for use in templates, without fields of its own.
 */
#include "story/chats/WriterForTextDialog.h"

#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void WriterForTextDialog::Describe(Description<WriterForTextDialog, Writer>& it) {}
REGISTER(WriterForTextDialog);

}  // namespace vym
