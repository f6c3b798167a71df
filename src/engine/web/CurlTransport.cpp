#include "engine/web/CurlTransport.h"

#include <curl/curl.h>

#include <mutex>
#include <thread>

#include "engine/app/App.h"
#include "engine/template/FieldText.h"
#include "engine/text/Letters.h"
#include "engine/web/Web.h"

namespace engine {

namespace {
// One request as curl sees it.
class Transfer {
 public:
  explicit Transfer(std::shared_ptr<WebExchange> asked) : exchange(std::move(asked)), curl(curl_easy_init()) {
    for (const auto& [name, value] : exchange->headers) {
      headers = curl_slist_append(headers, (value.empty() ? name + ";" : name + ": " + value).c_str());
    }
    long idleSeconds = std::max(1L, long(std::ceil(exchange->idleLimit)));
    curl_easy_setopt(curl, CURLOPT_URL, exchange->address.c_str());
    curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(curl, CURLOPT_MAXREDIRS, 10L);
    curl_easy_setopt(curl, CURLOPT_HTTPHEADER, headers);
    // What goes on later has to come as it is.
    if (exchange->path.empty()) curl_easy_setopt(curl, CURLOPT_ACCEPT_ENCODING, "");
    curl_easy_setopt(curl, CURLOPT_CONNECTTIMEOUT, idleSeconds);
    curl_easy_setopt(curl, CURLOPT_LOW_SPEED_LIMIT, 1L);
    curl_easy_setopt(curl, CURLOPT_LOW_SPEED_TIME, idleSeconds);
    curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(curl, CURLOPT_ERRORBUFFER, why);
    curl_easy_setopt(curl, CURLOPT_PRIVATE, this);
    curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, &Transfer::OnBytes);
    curl_easy_setopt(curl, CURLOPT_WRITEDATA, this);
    curl_easy_setopt(curl, CURLOPT_HEADERFUNCTION, &Transfer::OnHeader);
    curl_easy_setopt(curl, CURLOPT_HEADERDATA, this);
    if (exchange->method == "POST") {
      curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(exchange->body.size()));
      curl_easy_setopt(curl, CURLOPT_POSTFIELDS, exchange->body.c_str());
    }
  }
  ~Transfer() {
    curl_easy_cleanup(curl);
    curl_slist_free_all(headers);
  }
  Transfer(const Transfer&) = delete;

  CURL* Handle() const { return curl; }
  bool IsAborted() const { return exchange->aborted; }

  void Finish(CURLcode result) {
    if (result == CURLE_OK) {
      long status = 0;
      curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
      answer.status = int(status);
      if (status >= 400) answer.error = statusLine;
    } else {
      answer.status = 0;
      answer.error = answer.isTooLarge ? "the answer is too large" : *why ? why : curl_easy_strerror(result);
    }
    auto whole = std::make_shared<WebAnswer>(std::move(answer));
    App::Post([exchange = exchange, whole] { Web::Finish(exchange, std::move(*whole)); });
  }

 private:
  static size_t OnBytes(char* bytes, size_t, size_t count, Transfer* self) {
    WebExchange& exchange = *self->exchange;
    if (exchange.received == 0) {
      curl_off_t size = 0;
      long status = 0;
      curl_easy_getinfo(self->curl, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &size);
      curl_easy_getinfo(self->curl, CURLINFO_RESPONSE_CODE, &status);
      exchange.expected = size;
      self->answer.status = int(status);
    }
    int64_t come = exchange.received + int64_t(count),
            before = self->answer.GoesOn() ? exchange.begun.load() : 0;
    self->answer.isTooLarge = before + std::max<int64_t>(come, exchange.expected) > exchange.sizeLimit;
    if (self->answer.isTooLarge || self->IsAborted()) return CURL_WRITEFUNC_ERROR;
    if (exchange.path.empty()) {
      self->answer.bytes.append(bytes, count);
    } else if (!exchange.Keep(self->answer, {bytes, count})) {
      return CURL_WRITEFUNC_ERROR;
    }
    exchange.received = come;
    return count;
  }

  static size_t OnHeader(char* text, size_t, size_t count, Transfer* self) {
    std::string_view line = Trim({text, count});
    size_t colon = line.find(':');
    if (line.starts_with("HTTP/")) {
      // After a redirect only the last answer counts.
      self->answer.headers.clear();
      self->statusLine = line.substr(std::min(line.find(' ') + 1, line.size()));
    } else if (colon != line.npos) {
      self->answer.headers[Letters::Lower(line.substr(0, colon))] = Trim(line.substr(colon + 1));
    }
    return count;
  }

  std::shared_ptr<WebExchange> exchange;
  CURL* curl;
  curl_slist* headers = nullptr;
  char why[CURL_ERROR_SIZE] = "";
  std::string statusLine;
  WebAnswer answer;
};
}  // namespace

struct CurlTransport::Loop {
  Loop() : multi(curl_multi_init()), thread(&Loop::Run, this) {}
  ~Loop() {
    ending = true;
    curl_multi_wakeup(multi);
    thread.join();
    curl_multi_cleanup(multi);
  }

  void Run() {
    std::vector<std::unique_ptr<Transfer>> transfers;
    auto remove = [&](Transfer* over) {
      curl_multi_remove_handle(multi, over->Handle());
      std::erase_if(transfers, [&](const auto& transfer) { return transfer.get() == over; });
    };
    while (!ending) {
      for (auto& exchange : TakeNew()) {
        transfers.push_back(std::make_unique<Transfer>(std::move(exchange)));
        curl_multi_add_handle(multi, transfers.back()->Handle());
      }
      int running = 0, left = 0;
      curl_multi_perform(multi, &running);
      while (CURLMsg* message = curl_multi_info_read(multi, &left)) {
        if (message->msg != CURLMSG_DONE) continue;
        CURLcode result = message->data.result;
        Transfer* transfer = nullptr;
        curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
        transfer->Finish(result);
        remove(transfer);
      }
      for (size_t i = transfers.size(); i-- > 0;) {
        if (transfers[i]->IsAborted()) remove(transfers[i].get());
      }
      curl_multi_poll(multi, nullptr, 0, 200, nullptr);
    }
    while (!transfers.empty()) remove(transfers.back().get());
  }

  std::vector<std::shared_ptr<WebExchange>> TakeNew() {
    std::lock_guard guard(lock);
    return std::exchange(added, {});
  }

  std::mutex lock;
  std::vector<std::shared_ptr<WebExchange>> added;
  std::atomic<bool> ending{false};
  CURLM* multi;
  std::thread thread;
};

CurlTransport::CurlTransport() {
  static const CURLcode ready = curl_global_init(CURL_GLOBAL_DEFAULT);
  if (ready != CURLE_OK) throw std::runtime_error(curl_easy_strerror(ready));
  loop = std::make_unique<Loop>();
}

CurlTransport::~CurlTransport() = default;

void CurlTransport::Send(std::shared_ptr<WebExchange> exchange) {
  {
    std::lock_guard guard(loop->lock);
    loop->added.push_back(std::move(exchange));
  }
  curl_multi_wakeup(loop->multi);
}

}  // namespace engine
